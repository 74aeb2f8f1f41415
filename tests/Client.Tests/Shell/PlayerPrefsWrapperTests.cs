/*
 * Tests the wrapper around the player's stored settings: when it writes, what it keeps in memory
 * and what it does when the store fails. Disk stands below it as a memory store that counts its
 * flushes and can be made to refuse them.
 */
namespace Velmorin.Client.Tests;

public sealed class PlayerPrefsWrapperTests
{
    sealed class Disk : MemoryStore
    {
        public bool IsFull { get; set; }

        public int Writes { get; private set; }

        public override void Flush()
        {
            // Thrown before the count, so Writes holds successful flushes only.
            if (IsFull) throw new IOException("No space left");
            base.Flush();
            Writes++;
        }
    }

    readonly Disk disk = new();
    readonly PlayerPrefsWrapper prefs;

    public PlayerPrefsWrapperTests() => prefs = new(disk);

    [Fact]
    public void Every_write_reaches_the_disk_and_a_key_holds_one_kind_of_value()
    {
        prefs.SetFloat("audio.music.v01", 0.5f);
        prefs.SetInt("LastKeyPrefsKey", 45);
        prefs.SetString("LoginId", "abc");

        Assert.Equal(3, disk.Writes);
        // A second wrapper on the same disk has nothing in memory, so its values must come from
        // the store.
        var next = new PlayerPrefsWrapper(disk);
        Assert.Equal((0.5f, 45, "abc"), (next.GetFloat("audio.music.v01"), next.GetInt("LastKeyPrefsKey"), next.GetString("LoginId")));
        // LoginId holds a string, so asking for a number gives the default, 7.
        Assert.Equal((7, ""), (next.GetInt("LoginId", 7), next.GetString("missing")));
    }

    [Fact]
    public void A_switch_is_saved_at_once_whichever_way_it_goes()
    {
        prefs.SetFlag("skip", isOn: true);
        Assert.Equal((true, 1), (prefs.HasKey("skip"), disk.Writes));

        // Switching off removes the key, and this counts as a write too.
        prefs.SetFlag("skip", isOn: false);
        Assert.Equal((false, 2), (prefs.HasKey("skip"), disk.Writes));
    }

    [Fact]
    public void A_failed_write_is_logged_and_holds_for_this_run()
    {
        using var log = RecordingLog.Start();
        disk.IsFull = true;

        prefs.SetString("UserId", "17");
        // Save tries the disk again and logs a second error; the value stays readable from memory.
        prefs.Save();

        Assert.Equal(["[PlayerPrefsWrapper] SetString: No space left", "[PlayerPrefsWrapper] Save: No space left"], log.Errors);
        Assert.Equal("17", prefs.GetString("UserId"));
    }

    [Fact]
    public void What_was_deleted_or_changed_elsewhere_is_read_anew()
    {
        prefs.SetString("UserId", "17");
        prefs.DeleteKey("UserId");
        Assert.False(prefs.HasKey("UserId"));
        Assert.Equal("none", prefs.GetString("UserId", "none"));

        prefs.SetInt("seen", 1);
        // Changed behind the wrapper's back: it goes on answering 1 until its cache is cleared.
        disk.SetInt("seen", 2);
        Assert.Equal(1, prefs.GetInt("seen"));
        prefs.ClearCache();
        Assert.Equal(2, prefs.GetInt("seen"));

        prefs.DeleteAll();
        Assert.Equal(0, prefs.GetInt("seen"));
    }
}
