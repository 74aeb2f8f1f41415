/*
 * Leaves to a subclass which concrete UserProfile type is used and how a new player's profile is
 * built, asynchronously because the redeem code check returns a task.
 */
namespace Velmorin.SharedRules;

public abstract class GameProfileCreator
{
    public abstract Type GetProfileType();

    /// <param name="profileIdExistsAsync">Whether a redeem code is already taken.</param>
    public abstract Task<UserProfile> CreateDefaultProfile(Guid userId, string serverName, string clientVersion,
        string clientConfigHash, string rawUserId, IReadOnlyDictionary<string, string>? queryParams,
        Func<string, Task<bool>> profileIdExistsAsync, bool isProductionServer, string platform);
}
