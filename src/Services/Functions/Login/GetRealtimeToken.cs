using System.Security.Cryptography;
using Duneshift.Services.Functions.Duels;
using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Login;

/// <summary>A token with which the player proves to the 1v1 rooms who they are, without showing them the session.</summary>
internal sealed class GetRealtimeToken : ServiceFunction<GetRealtimeTokenRequest, RealtimePass>
{
    public override RealtimePass Answer(Call call, GetRealtimeTokenRequest wish)
    {
        var token = RandomNumberGenerator.GetHexString(32, lowercase: true);
        call.Player.Documents.Write(TakeRoomToken.Document, Sessions.Hash(token));
        return new RealtimePass(token, call.Tables.RoomPort);
    }
}
