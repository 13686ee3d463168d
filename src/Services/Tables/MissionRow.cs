using System.Text.Json.Nodes;

namespace Duneshift.Services.Tables;

/// <summary>A mission as designers describe it.</summary>
/// <param name="Levels">Each with its reward and what its kind asks for, which clients get as it stands.</param>
internal sealed record MissionRow(int Id, string MissionGroup, int Order, string MissionType, string IconId, int MaxRestarts,
    JsonObject[] Levels);
