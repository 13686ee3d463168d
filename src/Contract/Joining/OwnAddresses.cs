using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Duneshift.Contract;

/// <summary>Where other machines of the same network find this one, the likeliest first.</summary>
internal static class OwnAddresses
{
    public static string[] Find() =>
    [
        .. NetworkInterface.GetAllNetworkInterfaces()
            .Where(network => network is
                { OperationalStatus: OperationalStatus.Up, NetworkInterfaceType: not NetworkInterfaceType.Loopback })
            .Select(network => network.GetIPProperties())
            // Those between this machine and its virtual ones lead nowhere else.
            .OrderByDescending(network => network.GatewayAddresses.Count > 0)
            .SelectMany(network => network.UnicastAddresses)
            .Where(place => place.Address.AddressFamily == AddressFamily.InterNetwork)
            .Select(place => place.Address.ToString()),
    ];
}
