/*
 * Ties a game mode to the race kind, picture and title of its card, which GameModePanel creates
 * and fills. The base class draws the rest and calls DrawPicture for the background.
 */
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Menus;

/// <summary>The card of a game mode.</summary>
public sealed class GameModeItem : SelectionCard
{
    public GameModeItem() => Size = new Vector2(380, 480);

    public required GameMode GameMode { get; init; }

    /// <summary>
    /// GameModePanel finds the chosen card by comparing this with RaceContext.Kind, so two cards
    /// with the same kind couldn't be told apart. Single takes the default branch, Endless.
    /// </summary>
    internal RaceKind Kind => GameMode switch
    {
        GameMode.MultiRandom => RaceKind.Duel,
        GameMode.Challenge => RaceKind.Challenge,
        GameMode.Friend => RaceKind.LinkDuel,
        _ => RaceKind.Endless,
    };

    /// <summary>The map and time of day of the card's picture.</summary>
    public required (string Map, DayStatus Time) View { get; init; }

    public required string TitleKey { get; init; }

    public override Texture? FirstPicture => MapRepository.Instance.GetMapInfo(View.Map)?.GetView(Season.Summer, View.Time);

    protected override float SelectedScale => 1.25f;

    protected override float TitleSize => 36;

    protected override void DrawPicture(Painter painter, Color tint)
    {
        if (FirstPicture is { } picture) painter.Picture(picture, painter.Area, tint, covers: true);
    }
}
