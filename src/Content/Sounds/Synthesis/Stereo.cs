namespace Duneshift.Content.Sounds.Synthesis;

/// <summary>A pair of filters, one for each side.</summary>
internal readonly struct Stereo(Func<Filter> make)
{
    private readonly Filter m_Left = make();
    private readonly Filter m_Right = make();

    public Filter this[int side] => side == 0 ? m_Left : m_Right;
}
