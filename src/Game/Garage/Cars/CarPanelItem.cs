using Duneshift.Engine;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Garage;

/// <summary>
/// A car in the strip, or an empty card: in the player's garage it leads to the dealer, at the dealer's it stands for future
/// cars.
/// </summary>
public sealed class CarPanelItem : Pressable
{
    /// <summary>The size of an unselected card. A selected one is larger, including its content.</summary>
    public static readonly Vector2 NormalSize = new(220, 122);
    public static readonly Vector2 SelectedSize = new(258, 144);

    private const float AnimationSeconds = 0.3f;
    private const float Inset = 5;

    private static readonly Color m_Frame = new(70, 72, 71);
    private static readonly Color m_Dark = new(84, 84, 88);

    private readonly IconButton m_CancelButton;
    private bool m_IsSelected;
    private Tween? m_SelectionSequence;

    public CarPanelItem(CarRepoItem entry, bool isOwned)
    {
        (CarRepoItem, IsOwned, Size) = (entry, isOwned, NormalSize);
        m_CancelButton = Add(new IconButton
        {
            Dock = Anchor.BottomRight, Position = new Vector2(-14, 22), Size = new Vector2(Measure.Target), Icon = Icons.Close, HasGlass = false, Shown = false,
            OnClick = () =>
            {
                VehicleRepository.Instance.Cancel(CarRepoItem.CarName);
                IngarageUI.Instance!.DownloadingPanel.HidePanel();
            },
        });
        UpdatePanel();
    }

    /// <summary>Called with -1 or 1 when left or right is pressed; answers whether another card takes the focus.</summary>
    public required Func<int, bool> Stepped { get; init; }

    /// <summary>Called when up is pressed; answers whether an offer for the card's car takes the focus.</summary>
    public required Func<bool> Raised { get; init; }

    /// <summary>The card's car; may be replaced by another version of it.</summary>
    public CarRepoItem CarRepoItem { get; set; }

    /// <summary>Whether it is one of the player's cars, not one of the dealer's.</summary>
    public bool IsOwned { get; }

    /// <summary>A picture of the player's car as it looks now; null until it has been taken.</summary>
    public Texture? Portrait { get; set => Change(ref field, value); }

    /// <summary>Whether it is an empty card.</summary>
    public bool IsFiller => CarRepoItem.CarId < 0;

    /// <summary>Whether it is dark, since the tour points at another car.</summary>
    private bool IsDimmed { get; set => Change(ref field, value); }

    protected override float Overhang => 10;

    /// <summary>0 for a resting card, 1 for the selected one.</summary>
    private float Lit
    {
        get;
        set
        {
            Change(ref field, value);
            Size = Vector2.Lerp(NormalSize, SelectedSize, value);
        }
    }

    private bool IsNew { get; set => Change(ref field, value); }

    /// <summary>The level from which the car is sold; null if the player has reached it.</summary>
    private int? LockedUntil { get; set => Change(ref field, value); }

    /// <summary>The number of watched and required videos, if the car can be bought with videos.</summary>
    private string Videos { get; set => Change(ref field, value); } = "";

    /// <summary>The bytes that must still be downloaded.</summary>
    private long Bytes { get; set => Change(ref field, value); }

    private float? Progress { get; set => Change(ref field, value); }

    /// <summary>Updates the card with the services' data.</summary>
    public void UpdatePanel()
    {
        Touch();
        if (IsFiller) return;
        Bytes = CarRepoItem.MissingBytes;
        if (IsOwned) return;
        IsDimmed = IngarageUI.Instance!.Tutorial.IsAtDealer && !CarRepoItem.TutorialCar;
        var name = CarRepoItem.CarName;
        var unlockLevel = OnlineServicePF.GetUnlockLevel(name);
        IsNew = OnlineServicePF.IsVehicleNew(name);
        LockedUntil = unlockLevel > OnlineServicePF.MyLevel ? unlockLevel : null;
        var needed = OnlineServicePF.GetPriceRewardedAd(name);
        Videos = needed > 0 && LockedUntil == null
            ? $"{OnlineServicePF.RewardedAdCountersModel.GetWatchedRewardedAdCountForItem(name)}/{needed}"
            : "";
    }

    public void SetSelected(bool selected)
    {
        m_SelectionSequence?.Kill();
        m_IsSelected = selected;
        Lit = selected ? 1 : 0;
        UpdatePanel();
    }

    /// <summary>Animates the card's size; its neighbours move aside.</summary>
    public void AnimateSelected(bool selected)
    {
        if (selected == m_IsSelected) return;
        m_IsSelected = selected;
        m_SelectionSequence?.Kill();
        m_SelectionSequence = Tweening.To(this, static c => c.Lit, static (c, v) => c.Lit = v, selected ? 1 : 0, AnimationSeconds, realTime: true)
            .With(Ease.OutCubic);
    }

    protected override void OnFrame()
    {
        if (Bytes > 0)
        {
            Progress = CarRepoItem.Progress;
            if (CarRepoItem.Ready) Bytes = 0;
        }

        m_CancelButton.Shown = Bytes > 0 && m_IsSelected && Progress is < 1;
    }

    protected override bool OnInput(in InputEvent what) => what switch
    {
        { Kind: InputKind.KeyDown or InputKind.KeyRepeat, Key: Key.Left or Key.PadLeft } => Stepped(-1),
        { Kind: InputKind.KeyDown or InputKind.KeyRepeat, Key: Key.Right or Key.PadRight } => Stepped(1),
        { Kind: InputKind.KeyDown, Key: Key.Up or Key.PadUp } => Raised(),
        _ => base.OnInput(what),
    };

    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        var area = painter.Area.Inset(Inset);
        painter.Box(area, new Fill(new Color(44, 44, 47, 235), new Color(26, 26, 28, 235)));
        if (IsFiller) DrawFreePlace(painter, area);
        else DrawCar(painter, area);
        var frame = Color.Lerp(Color.Lerp(m_Frame, Palette.Paper, Hover), Palette.Orange, Lit);
        painter.Frame(area, IsFocused ? Palette.Chalk : frame, IsFocused ? 4 : 2 + 2 * Lit);
        if (IsNew) painter.NewsDot(new Vector2(area.X + 4, area.Y + 4));
        painter.EndTransform();
    }

    private void DrawFreePlace(Painter painter, in Area area)
    {
        if (IsOwned) painter.Icon(Icons.Plus, area.Center, 40, Palette.Ash);
        else
            painter.Caption(
                area.Inset(new Edges(12, 0)), Localization.Localize("ID_ComingSoon"), TextSize.Label, FontWeight.SemiBold, Palette.Ash);
    }

    private void DrawCar(Painter painter, in Area area)
    {
        var picture = area.Inset(new Edges(10, 14, 10, 4));
        if ((IsOwned ? Portrait : CarRepoItem.CarIcon) is { } icon)
            painter.Picture(icon, picture, LockedUntil != null || IsDimmed ? m_Dark : Color.White, keepsAspect: true);
        DrawTier(painter, area);
        if (Bytes > 0) DrawDelivery(painter, area);
        if (LockedUntil is { } level) DrawLock(painter, area, level);
        else if (Videos.Length > 0) DrawVideos(painter, area);
    }

    private void DrawTier(Painter painter, in Area area)
    {
        var size = Maths.Lerp(30, 42, Lit);
        TextPictures.DrawTierChip(
            painter, new Area(area.Right - size - 4, area.Y + 4, size, size), CarRepoItem.Tier, Maths.Lerp(20, 28, Lit));
    }

    private void DrawLock(Painter painter, in Area area, int level)
    {
        var size = Maths.Lerp(28, 36, Lit);
        painter.Icon(Icons.Lock, area.Center - new Vector2(0, size * 0.55f), size, Palette.Chalk);
        painter.Caption(
            new Area(area.X, area.Center.Y + size * 0.1f, area.Width, size), $"{level}", Maths.Lerp(24, 30, Lit), FontWeight.ExtraBold, Palette.Chalk);
    }

    /// <summary>Draws the download's progress at the bottom of the card.</summary>
    private void DrawDelivery(Painter painter, in Area area)
    {
        painter.Caption(
            new Area(area.X + 12, area.Y + 8, area.Width - 60, 24), Utility.GetDownloadText(Progress, Bytes), TextSize.Label, FontWeight.Bold,
            Palette.Chalk, align: TextAlign.Left);
        painter.Clip(area, Measure.Radius);
        painter.Box(new Area(area.X, area.Bottom - 8, area.Width, 8), Palette.Chalk.WithAlpha(0.2f), 0);
        painter.Box(new Area(area.X, area.Bottom - 8, area.Width * (Progress ?? 0), 8), Palette.Chalk, 0);
        painter.EndClip();
    }

    private void DrawVideos(Painter painter, in Area area)
    {
        var plate = new Area(area.X + 8, area.Bottom - 36, 46 + 12 * Videos.Length, 28);
        painter.Box(plate, Palette.Ink.WithAlpha(0.8f), Measure.InnerRadius - 1);
        painter.Caption(plate.Inset(new Edges(7, 0)), Videos, TextSize.Label, FontWeight.Bold, Palette.Chalk, Icons.Video);
    }
}
