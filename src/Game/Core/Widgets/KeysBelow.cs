using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Core.Widgets;

/// <summary>Gives the keys back to what a window lay over.</summary>
public sealed class KeysBelow
{
    private const float SecondsToRelease = 0.6f;

    private Element? m_Below;

    /// <summary>Call it before the window suggests anything itself.</summary>
    public void Remember() => m_Below = Focus.Current ?? Focus.Suggested;

    public void GiveBack()
    {
        if (m_Below is { Alive: true } below) Focus.Suggest(below);
        m_Below = null;
    }

    /// <summary>Takes a moment, so that a second press on the window's last button doesn't go there.</summary>
    public void GiveBackSoon()
    {
        if (m_Below is not { } below) return;
        m_Below = null;
        var last = Focus.Suggested;
        new Sequence().AppendInterval(SecondsToRelease).AppendCallback(() =>
        {
            // Unless another screen has come.
            if (below.Alive && Focus.Suggested == last) Focus.Suggest(below);
        });
    }
}
