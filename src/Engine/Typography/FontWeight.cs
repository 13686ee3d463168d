namespace Duneshift.Engine.Typography;

public enum FontWeight
{
    /// <summary>For rows and messages.</summary>
    Medium = 500,

    /// <summary>For labels and small rows.</summary>
    SemiBold = 600,

    /// <summary>For buttons and balances.</summary>
    Bold = 700,

    /// <summary>For numbers, titles and the main button.</summary>
    ExtraBold = 800,
}
