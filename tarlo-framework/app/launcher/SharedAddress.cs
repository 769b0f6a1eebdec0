using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace TarloEngine;

/// <summary>
/// Friends meet when both start their games with the same address, that of one of their machines. In the game that runs there
/// both find their duels.
/// </summary>
public static class SharedAddress
{
    private const int _port = 5180;

    /// <summary>Reserved for documents: nobody is asked there, but the system tells from where it would be.</summary>
    private static readonly IPEndPoint _elsewhere = new(IPAddress.Parse("192.0.2.1"), _port);

    /// <summary>The address of a service from what a player has typed; the machine's alone will do.</summary>
    public static string complete(string typed)
    {
        string address = typed.TrimEnd('/');
        // An IPv6 address is seldom typed with its brackets.
        if (address.Contains("://", StringComparison.Ordinal) || !Uri.TryCreate("http://" + address, UriKind.Absolute, out Uri? uri)
            && !Uri.TryCreate("http://[" + address + "]", UriKind.Absolute, out uri))
            return address;
        return "http://" + uri.Host + ":" + (uri.IsDefaultPort ? _port : uri.Port);
    }

    /// <summary>What a player reads when nobody answers there.</summary>
    public static string tellSilence(string address) => "请先打开这个地址的游戏或服务：\n" + address;

    /// <summary>Where this machine has to listen to be found under an address; null if it is another's, or somebody serves there already.</summary>
    public static IPEndPoint? findOwnPlace(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) || find(uri.Host) is not { } ip)
            return null;
        try
        {
            // Only the machine's own can be taken.
            using var socket = new Socket(ip.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
            socket.Bind(new IPEndPoint(ip, 0));
            bool isTaken = IPGlobalProperties.GetIPGlobalProperties().GetActiveTcpListeners().Any(other => other.Port == uri.Port);
            IPAddress everywhere = ip.AddressFamily == AddressFamily.InterNetworkV6 ? IPAddress.IPv6Any : IPAddress.Any;
            return isTaken ? null : new IPEndPoint(IPAddress.IsLoopback(ip) ? ip : everywhere, uri.Port);
        }
        catch (Exception e) when (e is SocketException or NetworkInformationException)
        {
            return null;
        }
    }

    /// <summary>Of names only the machine's own are known without asking the network.</summary>
    private static IPAddress? find(string host)
    {
        const string network = ".local";
        if (host == "localhost")
            return IPAddress.Loopback;
        if (host.Replace(network, "").Equals(Dns.GetHostName().Replace(network, ""), StringComparison.OrdinalIgnoreCase))
            return IPAddress.Any;
        return IPAddress.TryParse(host, out IPAddress? ip) ? ip : null;
    }

    /// <summary>Under which others in the network reach this machine; empty without a network.</summary>
    public static string findOwn()
    {
        try
        {
            using var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
            socket.Connect(_elsewhere);
            return ((IPEndPoint)socket.LocalEndPoint!).Address.ToString();
        }
        catch (SocketException)
        {
            return "";
        }
    }
}
