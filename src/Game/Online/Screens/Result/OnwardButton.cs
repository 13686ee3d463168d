using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Online.Screens;

/// <summary>
/// The big button of a duel's result, for another race or the way home. Up leads from here to the offer of the stake, which arrows would
/// pass by on their way to the opponent's picture.
/// </summary>
public sealed class OnwardButton(StakeOffer offer) : MainButton
{
    protected override bool OnInput(in InputEvent what)
    {
        if (what is not { Kind: InputKind.KeyDown, Key: Key.Up or Key.PadUp } || !offer.Shown) return base.OnInput(what);
        Focus.Set(offer);
        return true;
    }
}
