using System.Text.Json.Serialization;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Packs;

namespace Duneshift.Game.Core.Countries;

public sealed class Country
{
    /// <summary>Two letters, such as "DE".</summary>
    public string Code { get; set; } = "";

    [JsonIgnore]
    public Texture? Flag => PackLibrary.Load("flags") is { } flags && flags.Has($"{Code}.png") ? flags.Texture(Code) : null;

    /// <summary>The country's numeric code, which the services use.</summary>
    public int UnCode { get; set; }
}
