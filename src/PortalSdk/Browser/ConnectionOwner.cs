using System.Diagnostics;
using System.Net;
using System.Runtime.InteropServices;

namespace Velmorin.PortalSdk.Browser;

/// <summary>Every user of a machine reaches its ports. This knows whose program is at the other end of a connection.</summary>
static class ConnectionOwner
{
    /// <summary>Whether the user who runs this program also runs the client. True where the system doesn't tell.</summary>
    public static bool IsThisUser(IPEndPoint client, IPEndPoint server) =>
        OperatingSystem.IsLinux() ? IsUserOnLinux(client, server)
        : !OperatingSystem.IsWindows() || IsSessionOnWindows(client, server);

    static bool IsUserOnLinux(IPEndPoint client, IPEndPoint server)
    {
        const string established = "01";
        var user = geteuid().ToString();
        try
        {
            // A browser may take a socket for IPv6 to an IPv4 address too. It then stands in the other table.
            return Lists("/proc/net/tcp", address => address.MapToIPv4()) || Lists("/proc/net/tcp6", address => address.MapToIPv6());
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }

        bool Lists(string table, Func<IPAddress, IPAddress> form)
        {
            var (from, to) = (Write(form(client.Address), client.Port), Write(form(server.Address), server.Port));
            // A closed one names no user any more: the column then says root.
            return File.Exists(table) && File.ReadLines(table).Any(line =>
                line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [_, var local, var remote, established, _, _, _, var owner, ..]
                && local == from && remote == to && owner == user);
        }

        // As the kernel does: each four bytes as one number.
        static string Write(IPAddress address, int port) =>
            string.Concat(address.GetAddressBytes().Chunk(4).Select(part => $"{BitConverter.ToUInt32(part):X8}")) + $":{port:X4}";
    }

    /// <summary>There, each user who is signed in has a session.</summary>
    static bool IsSessionOnWindows(IPEndPoint client, IPEndPoint server)
    {
        const int ipv4 = 2, connectionsWithProcess = 4, tooSmall = 122;
        const uint established = 5;
        var size = 1 << 16;
        uint[] table;
        int error;
        do error = GetExtendedTcpTable(table = new uint[size / sizeof(uint)], ref size, false, ipv4, connectionsWithProcess, 0);
        while (error == tooSmall);
        if (error != 0) return false;

        // Behind the number of rows: state, address and port here, address and port there, process.
        uint[] wanted = [established, Address(client), Port(client), Address(server), Port(server)];
        var row = table.Skip(1).Chunk(wanted.Length + 1).Take((int)table[0]).FirstOrDefault(row => row.AsSpan(0, wanted.Length).SequenceEqual(wanted));
        if (row is null) return false;
        try
        {
            using var own = Process.GetCurrentProcess();
            using var other = Process.GetProcessById((int)row[^1]);
            return other.SessionId == own.SessionId;
        }
        catch (Exception e) when (e is ArgumentException or InvalidOperationException)
        {
            // It has ended meanwhile.
            return false;
        }

        static uint Address(IPEndPoint end) => BitConverter.ToUInt32(end.Address.MapToIPv4().GetAddressBytes());

        static uint Port(IPEndPoint end) => (ushort)IPAddress.HostToNetworkOrder((short)end.Port);
    }

    [DllImport("libc")]
    static extern uint geteuid();

    [DllImport("iphlpapi")]
    static extern int GetExtendedTcpTable([Out] uint[] table, ref int size, bool sorted, int family, int kind, int reserved);
}
