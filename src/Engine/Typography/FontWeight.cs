namespace Duneshift.Engine.Typography;

public enum FontWeight
{
    /// <summary>Rows and messages.</summary>
    Medium = 500,

    /// <summary>Labels and small rows.</summary>
    SemiBold = 600,

    /// <summary>Buttons and balances.</summary>
    Bold = 700,

    /// <summary>Numbers, titles and the main button.</summary>
    ExtraBold = 800,
}
