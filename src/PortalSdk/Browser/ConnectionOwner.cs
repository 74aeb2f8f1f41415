using System.Diagnostics;
using System.Net;
using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Velmorin.PortalSdk.Browser;

/// <summary>Every user of a machine reaches its ports. This knows whose program is at the other end of a connection.</summary>
static class ConnectionOwner
{
    /// <summary>What others get. It asks for no answer, so their connection can be closed at once.</summary>
    public static ReadOnlyMemory<byte> Refusal { get; } = "HTTP/1.1 403 Forbidden\r\nContent-Length: 0\r\nConnection: close\r\n\r\n"u8.ToArray();

    /// <summary>Linux can be asked for one connection. Where it can't, there is a table, which is slow to read when somebody makes it long.</summary>
    static volatile bool kernelTells;

    /// <summary>Whether the user who runs this program also runs the client. True where the system doesn't tell.</summary>
    public static bool IsThisUser(IPEndPoint client, IPEndPoint server) =>
        OperatingSystem.IsLinux() ? IsUserOnLinux(client, server)
        : !OperatingSystem.IsWindows() || IsSessionOnWindows(client, server);

    static bool IsUserOnLinux(IPEndPoint client, IPEndPoint server)
    {
        const uint established = 1;
        if (FindOnLinux(client, server) is var (state, owner))
        {
            kernelTells = true;
            // A closed one names no user any more: the owner then is root.
            return state == established && owner == geteuid();
        }
        return !kernelTells && IsListedOnLinux(client, server);
    }

    /// <summary>Null when there is no such connection, or the kernel was built without this question.</summary>
    static (uint State, uint Owner)? FindOnLinux(IPEndPoint client, IPEndPoint server)
    {
        const int netlink = 16, raw = 3, closeOnExec = 0x80000, diagnostics = 4;
        const uint question = 20, isRequest = 1, ipv4 = 2, tcp = 6, any = uint.MaxValue;
        uint[] asked =
        [
            72, question | isRequest << 16, 0, 0, ipv4 | tcp << 8, any,
            Port(client) | Port(server) << 16, Address(client), 0, 0, 0, Address(server), 0, 0, 0, 0, any, any,
        ];
        var answer = new uint[64];
        using var kernel = new SafeFileHandle(socket(netlink, raw | closeOnExec, diagnostics), ownsHandle: true);
        return !kernel.IsInvalid && send(kernel, asked, asked.Length * sizeof(uint), 0) > 0 && recv(kernel, answer, answer.Length * sizeof(uint), 0) > 0
            && (answer[1] & 0xFFFF) == question ? (answer[4] >> 8 & 0xFF, answer[20]) : null;
    }

    static bool IsListedOnLinux(IPEndPoint client, IPEndPoint server)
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

        // Behind the number of rows: state, address and port here, address and port there, process. A port's upper half may hold anything.
        var wanted = (established, Address(client), Port(client), Address(server), Port(server));
        var row = table.Skip(1).Chunk(6).Take((int)table[0]).FirstOrDefault(row => (row[0], row[1], row[2] & 0xFFFF, row[3], row[4] & 0xFFFF) == wanted);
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
    }

    static uint Address(IPEndPoint end) => BitConverter.ToUInt32(end.Address.MapToIPv4().GetAddressBytes());

    static uint Port(IPEndPoint end) => (ushort)IPAddress.HostToNetworkOrder((short)end.Port);

    [DllImport("libc")]
    static extern uint geteuid();

    [DllImport("libc")]
    static extern int socket(int family, int kind, int protocol);

    [DllImport("libc")]
    static extern nint send(SafeFileHandle socket, uint[] data, nint size, int flags);

    [DllImport("libc")]
    static extern nint recv(SafeFileHandle socket, [Out] uint[] data, nint size, int flags);

    [DllImport("iphlpapi")]
    static extern int GetExtendedTcpTable([Out] uint[] table, ref int size, bool sorted, int family, int kind, int reserved);
}
