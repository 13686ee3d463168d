using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Duneshift.Contract;

/// <summary>This machine's addresses in the local network, the most likely one first.</summary>
internal static class OwnAddresses
{
    public static string[] Find() =>
    [
        .. NetworkInterface.GetAllNetworkInterfaces()
            .Where(network => network is
                { OperationalStatus: OperationalStatus.Up, NetworkInterfaceType: not NetworkInterfaceType.Loopback })
            .Select(network => network.GetIPProperties())
            // Adapters without a gateway usually only connect to virtual machines.
            .OrderByDescending(network => network.GatewayAddresses.Count > 0)
            .SelectMany(network => network.UnicastAddresses)
            .Where(place => place.Address.AddressFamily == AddressFamily.InterNetwork)
            .Select(place => place.Address.ToString()),
    ];
}
