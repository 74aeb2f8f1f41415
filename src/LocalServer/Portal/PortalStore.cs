using System.Data;

namespace Velmorin.LocalServer.Portal;

/// <summary>The portal's accounts, tokens and payments. Tokens, login codes and device ids are kept as digests only.</summary>
public sealed class PortalStore(Database database, TimeProvider clock)
{
    static readonly TimeSpan accessTime = TimeSpan.FromHours(1);
    static readonly TimeSpan refreshTime = TimeSpan.FromDays(90);
    static readonly TimeSpan codeTime = TimeSpan.FromMinutes(5);

    internal const string Tables = """
        CREATE TABLE portal_accounts (
            id TEXT PRIMARY KEY,
            device_id TEXT UNIQUE,
            name TEXT UNIQUE COLLATE NOCASE,
            is_guest INTEGER NOT NULL,
            age_verified INTEGER NOT NULL DEFAULT 0);
        CREATE TABLE portal_tokens (
            access_digest TEXT PRIMARY KEY,
            refresh_digest TEXT NOT NULL UNIQUE,
            account_id TEXT NOT NULL REFERENCES portal_accounts (id),
            access_until INTEGER NOT NULL,
            refresh_until INTEGER NOT NULL);
        CREATE TABLE portal_codes (
            code_digest TEXT PRIMARY KEY,
            account_id TEXT NOT NULL REFERENCES portal_accounts (id),
            challenge TEXT NOT NULL,
            valid_until INTEGER NOT NULL);
        CREATE TABLE portal_payments (
            id TEXT PRIMARY KEY,
            account_id TEXT NOT NULL REFERENCES portal_accounts (id),
            transaction_id TEXT NOT NULL,
            game_name TEXT NOT NULL,
            title TEXT NOT NULL,
            coins INTEGER NOT NULL,
            created_on TEXT NOT NULL,
            status INTEGER NOT NULL);
        """;

    long Now => clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>The guest of this device with new tokens, or null when the device belongs to a full account.</summary>
    public (PortalAccount Account, PortalTokens Tokens)? LogInGuest(string deviceId) =>
        database.Run<(PortalAccount, PortalTokens)?>(db =>
        {
            db.Execute($"""
                INSERT INTO portal_accounts (id, device_id, is_guest) VALUES ({NewId()}, {Secrets.Digest(deviceId)}, 1)
                ON CONFLICT (device_id) DO NOTHING
                """);
            var account = db.First(
                $"SELECT id, name, is_guest, age_verified FROM portal_accounts WHERE device_id = {Secrets.Digest(deviceId)}",
                ReadAccount)!;
            return account.IsGuest ? (account, IssueTokens(db, account.Id)) : null;
        });

    /// <summary>The device's account, if it has one, is from now on that of the new id.</summary>
    public void RenewDevice(string former, string deviceId) => database.Run(db =>
    {
        db.Execute($"UPDATE OR IGNORE portal_accounts SET device_id = {Secrets.Digest(deviceId)} WHERE device_id = {Secrets.Digest(former)}");
        return db.Execute($"UPDATE portal_accounts SET device_id = NULL WHERE device_id = {Secrets.Digest(former)}");
    });

    /// <summary>The guest is found by this device from now on. Whoever has a full account signs in anyway.</summary>
    public void GiveDevice(string guestId, string deviceId) => database.Run(db =>
        db.Execute($"UPDATE OR IGNORE portal_accounts SET device_id = {Secrets.Digest(deviceId)} WHERE id = {guestId} AND is_guest = 1"));

    /// <summary>Whose token this is, or null when it is unknown or has expired.</summary>
    public PortalAccount? FindAccount(string accessToken) => database.Run(db => db.First($"""
        SELECT id, name, is_guest, age_verified FROM portal_accounts
        JOIN portal_tokens ON account_id = id
        WHERE access_digest = {Secrets.Digest(accessToken)} AND access_until > {Now}
        """, ReadAccount));

    /// <summary>A new pair for a refresh token, which is then spent. Null when it is unknown or has expired.</summary>
    public PortalTokens? Refresh(string refreshToken) => database.Run(db =>
    {
        var accountId = db.First($"""
            DELETE FROM portal_tokens WHERE refresh_digest = {Secrets.Digest(refreshToken)} AND refresh_until > {Now}
            RETURNING account_id
            """, row => row.GetString(0));
        return accountId is null ? null : IssueTokens(db, accountId);
    });

    /// <summary>
    /// The tokens for a login code. It works once, for a few minutes, and only for whoever knows the verifier of the
    /// challenge that the login page was opened with.
    /// </summary>
    public PortalTokens? Redeem(string code, string verifier) => database.Run(db =>
    {
        var login = db.First(
            $"DELETE FROM portal_codes WHERE code_digest = {Secrets.Digest(code)} RETURNING account_id, challenge, valid_until",
            row => new { Account = row.GetString(0), Challenge = row.GetString(1), Until = row.GetInt64(2) });
        return login is not null && login.Until > Now && login.Challenge == Secrets.Digest(verifier)
            ? IssueTokens(db, login.Account)
            : null;
    });

    /// <summary>A login code for the full account of this name, which is made if there is none.</summary>
    public string LogIn(string name, string challenge) => database.Run(db =>
    {
        db.Execute($"""
            INSERT INTO portal_accounts (id, name, is_guest) VALUES ({NewId()}, {name}, 0)
            ON CONFLICT (name) DO NOTHING
            """);
        var id = db.First($"SELECT id FROM portal_accounts WHERE name = {name}", row => row.GetString(0))!;
        return IssueCode(db, id, challenge);
    });

    /// <summary>Makes the guest a full account of this name. Null when the name is taken.</summary>
    public string? LinkGuest(string accountId, string name, string challenge) => database.Run(db =>
        db.Execute($"""
            UPDATE OR IGNORE portal_accounts SET name = {name}, is_guest = 0 WHERE id = {accountId} AND is_guest = 1
            """) == 1
            ? IssueCode(db, accountId, challenge)
            : null);

    /// <summary>A login code for an account that has already proved itself.</summary>
    public string LogInAgain(string accountId, string challenge) =>
        database.Run(db => IssueCode(db, accountId, challenge));

    public void SetAgeVerified(string accountId) =>
        database.Run(db => db.Execute($"UPDATE portal_accounts SET age_verified = 1 WHERE id = {accountId}"));

    public PortalPayment CreatePayment(
        string accountId, string transactionId, string gameName, string title, int coins)
    {
        var payment = new PortalPayment(
            NewId(), accountId, transactionId, gameName, title, coins,
            clock.GetUtcNow().ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture), PaymentStatus.Open);
        database.Run(db => db.Execute($"""
            INSERT INTO portal_payments VALUES (
                {payment.Id}, {accountId}, {transactionId}, {gameName}, {title}, {coins}, {payment.CreatedOn},
                {(int)payment.Status})
            """));
        return payment;
    }

    public PortalPayment? FindPayment(string id) =>
        database.Run(db => db.First($"SELECT * FROM portal_payments WHERE id = {id}", ReadPayment));

    /// <summary>Moves a payment on. False when it is not in the expected state any more.</summary>
    public bool MovePayment(string id, PaymentStatus from, PaymentStatus to) => database.Run(db =>
        db.Execute($"UPDATE portal_payments SET status = {(int)to} WHERE id = {id} AND status = {(int)from}") == 1);

    /// <summary>What this account has paid, newest first, whether or not the game has delivered it.</summary>
    public IReadOnlyList<PortalPayment> PaidPayments(string accountId) => database.Run(db => db.All($"""
        SELECT * FROM portal_payments
        WHERE account_id = {accountId} AND status IN ({(int)PaymentStatus.Paid}, {(int)PaymentStatus.Completed})
        ORDER BY rowid DESC
        """, ReadPayment));

    PortalTokens IssueTokens(Database db, string accountId)
    {
        var tokens = new PortalTokens(Secrets.New(), Secrets.New());
        db.Execute($"DELETE FROM portal_tokens WHERE refresh_until <= {Now}");
        db.Execute($"""
            INSERT INTO portal_tokens VALUES (
                {Secrets.Digest(tokens.AccessToken)}, {Secrets.Digest(tokens.RefreshToken)}, {accountId},
                {Now + (long)accessTime.TotalSeconds}, {Now + (long)refreshTime.TotalSeconds})
            """);
        return tokens;
    }

    string IssueCode(Database db, string accountId, string challenge)
    {
        var code = Secrets.New();
        db.Execute($"DELETE FROM portal_codes WHERE valid_until <= {Now}");
        db.Execute($"""
            INSERT INTO portal_codes VALUES (
                {Secrets.Digest(code)}, {accountId}, {challenge}, {Now + (long)codeTime.TotalSeconds})
            """);
        return code;
    }

    static PortalAccount ReadAccount(IDataRecord row) =>
        new(row.GetString(0), row.IsDBNull(1) ? null : row.GetString(1), row.GetBoolean(2), row.GetBoolean(3));

    static PortalPayment ReadPayment(IDataRecord row) => new(
        row.GetString(0), row.GetString(1), row.GetString(2), row.GetString(3), row.GetString(4), row.GetInt32(5),
        row.GetString(6), (PaymentStatus)row.GetInt32(7));

    static string NewId() => Guid.NewGuid().ToString();
}
