/*
 * Lists the IPv4 addresses of all network interfaces that are up, without loopback, which only
 * this machine can reach; the server prints a join line for each, and none when the list is empty.
 */
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Duneshift.Server;

/// <summary>Where other machines of the same network find this one.</summary>
internal static class OwnAddresses
{
    public static string[] Find() =>
    [
        .. NetworkInterface.GetAllNetworkInterfaces()
            .Where(network => network is
                { OperationalStatus: OperationalStatus.Up, NetworkInterfaceType: not NetworkInterfaceType.Loopback })
            .SelectMany(network => network.GetIPProperties().UnicastAddresses)
            .Where(place => place.Address.AddressFamily == AddressFamily.InterNetwork)
            .Select(place => place.Address.ToString()),
    ];
}
