using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Velmorin.LocalServer;

/// <summary>
/// The server's own players, who fill its rankings, arenas and halls. They have no profiles and send no commands: all
/// about them follows from their names, so it is the same after every start.
/// </summary>
public sealed class Bots(GameServer server) : ServerFeature(server)
{
    /// <summary>The weakest first.</summary>
    public IReadOnlyList<Bot> All => field ??= Read();

    public Bot? Find(Guid id) => All.FirstOrDefault(bot => bot.Id == id);

    /// <summary>All of them, in an order that is always the same for this text.</summary>
    public IEnumerable<Bot> Shuffled(string topic) => All.OrderBy(bot => bot.Chance(topic));

    List<Bot> Read()
    {
        var rows = OwnSheet("players");
        return
        [
            .. rows.Select(row => new Bot(row.Text("name"), row.Text("portrait"), 1))
                .OrderBy(bot => bot.Chance("strength"))
                .Select((bot, place) => bot with { Strength = Math.Pow(10, 2.0 * place / Math.Max(1, rows.Count - 1) - 1) }),
        ];
    }
}

/// <param name="Portrait">The address of a picture.</param>
/// <param name="Strength">From 0.1 to 10, evenly on a scale of factors: what to multiply a usual value by.</param>
public sealed record Bot(string Name, string Portrait, double Strength)
{
    public Guid Id { get; } = LoginHelper.StringToGuid("bot:" + Name);

    /// <summary>Six capitals, like a player's.</summary>
    public string Redeem { get; } = string.Concat(Hash(Name, "redeem").Take(6).Select(value => (char)('A' + value % 26)));

    /// <summary>A number from 0 up to 1 that is always the same for this player and this text.</summary>
    public double Chance(string topic) => BinaryPrimitives.ReadUInt32LittleEndian(Hash(Name, topic)) / (uint.MaxValue + 1.0);

    static byte[] Hash(string name, string topic) => SHA256.HashData(Encoding.UTF8.GetBytes($"{name}/{topic}"));
}
