using System.Text.RegularExpressions;

namespace Velmorin.Client.Shell;

public static partial class LoggedJson
{
    /// <summary>Blanks what would open the player's account: the portal's access token and the login ids, also inside a command's JSON.</summary>
    public static string WithoutSecrets(string json) => Secret().Replace(json, "${name}");

    [GeneratedRegex("""(?<name>"(AccessToken|loginId)\\*"\s*:\s*\\*")[^"\\]*|(?<name>"LoginIds"\s*:\s*\[)[^\]]*""")]
    private static partial Regex Secret();
}
