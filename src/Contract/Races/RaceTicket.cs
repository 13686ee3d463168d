using System.Buffers.Binary;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Duneshift.Contract;

/// <summary>The number that ties a race's result to the session that sends it, which only the player and the services know.</summary>
internal static class RaceTicket
{
    public static int Of(string session, long startTime, int score, int vehicleIndex)
    {
        var text = string.Create(CultureInfo.InvariantCulture, $"{startTime}.{score}.{vehicleIndex}");
        return BinaryPrimitives.ReadInt32BigEndian(HMACSHA256.HashData(Encoding.UTF8.GetBytes(session), Encoding.UTF8.GetBytes(text)));
    }
}
