using Duneshift.Engine.Interface;

namespace Duneshift.Game.Menus;

/// <summary>
/// Cards side by side, of which the player chooses one by a press, a swipe, the wheel or the arrow keys. The chosen one is in the
/// middle, except where that would leave half of the screen empty.
/// </summary>
public sealed class CardRow : ScrollView
{
    private const float SnapSeconds = 0.3f;

    private readonly List<RowCard> m_Cards = [];
    private readonly ScrollDetect m_Detect;
    private readonly WheelSteps m_Wheel = new();
    private float m_Across;

    public CardRow()
    {
        (ScrollsAcross, ScrollsDown, Clips) = (true, false, false);
        Content.Anchor = Anchor.Center;
        m_Detect = Object.Add<ScrollDetect>(detect => detect.ContentSR = this);
    }

    /// <summary>Raised with the index of the card that the player chose.</summary>
    public event Action<int>? Chosen;

    /// <summary>Raised when the player confirms the chosen card.</summary>
    public event Action? Confirmed;

    /// <summary>The distance between two cards.</summary>
    public required float Step { get; init; }

    /// <summary>Distance of the first card to the left of the middle when it is chosen.</summary>
    public required float FirstRest { get; init; }

    /// <summary>Whether the others move aside for the chosen card, so that the gaps between all cards are equal.</summary>
    public bool KeepsGaps { get; init; }

    public IReadOnlyList<RowCard> Cards => m_Cards;

    public override Vector2 MostOffset => new(RestOf(m_Cards.Count - 1), 0);

    protected override Vector2 LeastOffset => new(RestOf(0), 0);

    private int Selected => m_Cards.FindIndex(card => card.Selected);

    public void AddCard(RowCard card)
    {
        var place = m_Cards.Count;
        card.Position = new Vector2(place * Step, 0);
        card.Clicked += () =>
        {
            if (!m_Detect.Scrolling) Chosen?.Invoke(place);
        };
        card.Stepped += way => Move(way, takesFocus: true);
        card.Confirmed += () => Confirmed?.Invoke();
        m_Cards.Add(card);
        Content.Add(card);
    }

    public void ShowCard(int place, bool atOnce) => ScrollTo(new Vector2(RestOf(place), 0), atOnce ? 0 : SnapSeconds);

    /// <summary>Shows one card as chosen.</summary>
    public void Select(int place, bool animated)
    {
        for (var i = 0; i < m_Cards.Count; i++) m_Cards[i].UpdateMode(i == place, animated);
        m_Cards[place].BringToFront();
        // It looks focused however it was chosen, so it must have the keyboard focus too.
        Focus.Suggest(m_Cards[place], isMarked: true);
    }

    /// <summary>Keys that come back to the row find the chosen card, not the nearest one: they step on from there.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        if (Focus.Current is RowCard { Selected: false } card && m_Cards.Contains(card) && m_Cards.Find(other => other.Selected) is { } chosen)
            Focus.Set(chosen);
    }

    protected override void OnArrange()
    {
        if (KeepsGaps)
            for (var i = 0; i < m_Cards.Count; i++) m_Cards[i].X = i * Step + PushOn(i);
        // The cards have other places in a window of another shape.
        if (m_Across != Canvas.UnitsAcross && Selected >= 0) ShowCard(Selected, atOnce: true);
        m_Across = Canvas.UnitsAcross;
        base.OnArrange();
    }

    protected override void OnScrolled()
    {
        if (!IsDragging) return;
        for (var i = 0; i < m_Cards.Count; i++) m_Cards[i].FollowHand(MathF.Min(1, MathF.Abs(RestOf(i) - Offset.X) / Step));
    }

    public override void OnDragEnded(PointerPress press)
    {
        base.OnDragEnded(press);
        var aim = Offset.X + Velocity.X * 0.15f;
        var nearest = Enumerable.Range(0, m_Cards.Count).MinBy(place => MathF.Abs(RestOf(place) - aim));
        if (nearest != Selected)
        {
            Chosen?.Invoke(nearest);
            return;
        }

        ShowCard(nearest, atOnce: false);
        foreach (var card in m_Cards) card.UpdateMode(card.Selected, scaleAnimation: true);
    }

    public override void OnWheel(Vector2 turn) => Move(m_Wheel.Take(turn), takesFocus: false);

    private void Move(int way, bool takesFocus)
    {
        var next = Selected + way;
        if (way == 0 || next < 0 || next >= m_Cards.Count) return;
        Chosen?.Invoke(next);
        if (takesFocus) Focus.Set(m_Cards[next]);
    }

    /// <summary>How far the larger cards beside a card push it aside.</summary>
    private float PushOn(int place)
    {
        var push = 0f;
        for (var i = 0; i < m_Cards.Count; i++) push += MathF.Sign(place - i) * m_Cards[i].Growth / 2;
        return push;
    }

    private float RestOf(int place)
    {
        // A row that fits on the screen doesn't scroll.
        if (m_Cards.Count * Step <= Canvas.UnitsAcross) return (m_Cards.Count - 1) * Step / 2;
        return place == 0 ? FirstRest : place * Step;
    }
}
