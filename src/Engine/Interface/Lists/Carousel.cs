namespace Duneshift.Engine.Interface;

/// <summary>Pages side by side that snap to the middle.</summary>
public class Carousel : ScrollView
{
    private const float SnapTime = 0.3f;

    private readonly WheelSteps m_Wheel = new();
    private int m_Page;

    public Carousel()
    {
        (ScrollsAcross, ScrollsDown) = (true, false);
        Clips = false;
        Content.Anchor = Anchor.Center;
    }

    /// <summary>Raised with the new page as soon as the carousel starts moving to it.</summary>
    public event Action<int>? PageChanged;

    public float PageWidth { get; init; } = 868;

    public IReadOnlyList<Element> Pages
    {
        get => Content.Children;
        init
        {
            foreach (var page in value) AddPage(page);
        }
    }

    /// <summary>The page in the middle, or the one that is moving there.</summary>
    public int Page
    {
        get => m_Page;
        set => GoTo(value, SnapTime);
    }

    public override Vector2 MostOffset => new(Math.Max(0, Pages.Count - 1) * PageWidth, 0);

    public void AddPage(Element page)
    {
        page.Position = new Vector2(Pages.Count * PageWidth, 0);
        Content.Add(page);
    }

    public void GoTo(int page, float seconds)
    {
        page = Math.Clamp(page, 0, Math.Max(0, Pages.Count - 1));
        var hasChanged = page != m_Page;
        m_Page = page;
        ScrollTo(new Vector2(page * PageWidth, 0), seconds);
        if (hasChanged) PageChanged?.Invoke(page);
    }

    public override void OnDragEnded(PointerPress press)
    {
        base.OnDragEnded(press);
        // A quick flick turns the page even if it was short.
        var page = (int)MathF.Round((Offset.X + Velocity.X * 0.15f) / PageWidth);
        GoTo(Math.Clamp(page, m_Page - 1, m_Page + 1), SnapTime);
    }

    public override void OnWheel(Vector2 turn) => Page += m_Wheel.Take(turn);
}
