/*
 * Builds a row of five star buttons and turns one press into a rating. While the dialog is open,
 * OnFrame recolours the row from whichever star is pointed at. A press goes to Rate, which reports
 * the number and stops later prompts through RateusManager; closing reports a cancellation
 * instead.
 */
using Duneshift.Engine.Interface;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Garage;

/// <summary>The dialog for a rating of one to five stars, which is only stored in the game's own reports.</summary>
public sealed class ReviewPanel : Popup
{
    private const int MostStars = 5;
    /// <summary>
    /// Distance between star centres: stars are 96 wide, so the row's gap is 112 - 96 = 16.
    /// </summary>
    private const float Step = 112;

    public ReviewPanel() : base(Window(760, 400))
    {
        Fill(
            CreateTitle("ID_RateTitle"),
            CreateCloseButton(),
            new Label
            {
                Dock = Anchor.AlongTop, Y = -104, Size = new Vector2(-84, 84), Wraps = true, Color = Palette.Chalk.WithAlpha(0.85f),
            }.Localized("ID_RateText"),
            new Row { Anchor = Anchor.Bottom, Y = 108, Spacing = Step - 96, Children = Stars = [.. Enumerable.Range(1, MostStars).Select(CreateStar)] });
    }

    public IReadOnlyList<IconButton> Stars { get; }

    public override void OnClosePressed()
    {
        base.OnClosePressed();
        Analytics.Instance.SendRateCanceled();
    }

    /// <summary>
    /// Integer division gives 5 / 2 = 2, the index of the third and middle star.
    /// </summary>
    protected override void OnOpened() => Focus.Suggest(Stars[MostStars / 2]);

    protected override void OnFrame()
    {
        // A star also selects all stars before it.
        var last = Stars.ToList().FindLastIndex(star => star.IsPointedAt);
        // With no star pointed at, last is -1 and the whole row turns steel.
        for (var i = 0; i < MostStars; i++) Stars[i].Color = i <= last ? Palette.Gold : Palette.Steel;
    }

    private IconButton CreateStar(int number) => new()
    {
        Size = new Vector2(96), HasGlass = false, Icon = Icons.Star, IconShare = 0.8f, Color = Palette.Steel, OnClick = () => Rate(number),
    };

    private void Rate(int stars)
    {
        SoundManager.Instance.PlayButtonClick();
        Analytics.Instance.SendRated(stars);
        RateusManager.OnRated();
        // Not OnClosePressed, which would also report a cancellation.
        UpdatePanel(false);
        IngarageUI.Instance!.InfoPanel.OpenPanel(Localization.Localize("ID_RateThanks"), autoHide: true);
    }
}
