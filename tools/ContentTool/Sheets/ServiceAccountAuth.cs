/*
 * Turns a service account's key into an HTTP client that authorises its own requests. Both
 * InitializeFromJsonFile and InitializeFromSettings pass a way of making the credential to
 * Initialize, which stores it and has InitializeService build the client. One of them has to
 * succeed before GetSheetsService is called. Faults on the way are logged and come back as false,
 * and ResetService returns the object to its first state.
 */
using Google.Apis.Auth.OAuth2;
using Google.Apis.Http;
using Microsoft.Extensions.Logging;
using Velmorin.SharedRules;

namespace Velmorin.ContentTool;

/// <param name="PrivateKey">PEM text; its line breaks may be written as "\n".</param>
/// <param name="TokenAddress">Where the key is exchanged for a token, if not at the usual place.</param>
public sealed record ServiceAccountSettings(
    string? ServiceAccountEmail, string? PrivateKeyId, string? PrivateKey, string? ClientId, string? ProjectId, string? TokenAddress = null);

/// <summary>A service account's credential, and a client that sends its token along.</summary>
public sealed class ServiceAccountAuth(string applicationName)
{
    static readonly string[] scopes = ["https://www.googleapis.com/auth/spreadsheets"];

    IConfigurableHttpClientInitializer? credential;
    HttpClient? sheetsService;

    /// <summary>
    /// The client decides, not the credential, which may already be set when building the client
    /// fails.
    /// </summary>
    public bool IsInitialized() => sheetsService is not null;

    /// <summary>
    /// The scopes are added here because a key file names none, and a token is asked for particular
    /// scopes.
    /// </summary>
    public bool InitializeFromJsonFile(string path) => File.Exists(path)
        ? Initialize(() => CredentialFactory.FromFile<ServiceAccountCredential>(path).ToGoogleCredential().CreateScoped(scopes))
        : Fail("The service account's credentials file was not found: " + path);

    /// <summary>
    /// Email and key must both be there and not empty; the rest may be null. A backslash followed
    /// by n in the key is turned into a real line break, as PEM text needs; real breaks stay as
    /// they are.
    /// </summary>
    public bool InitializeFromSettings(ServiceAccountSettings? settings) =>
        settings is { ServiceAccountEmail.Length: > 0, PrivateKey.Length: > 0 }
            ? Initialize(() => new ServiceAccountCredential(
                new ServiceAccountCredential.Initializer(settings.ServiceAccountEmail, settings.TokenAddress ?? GoogleAuthConsts.OidcTokenUrl)
                {
                    ProjectId = settings.ProjectId,
                    KeyId = settings.PrivateKeyId,
                    Scopes = scopes,
                }.FromPrivateKey(settings.PrivateKey.Replace("\\n", "\n"))))
            : Fail("The service account's settings are not valid");

    /// <summary>
    /// Without a credential this throws before the assignment, so sheetsService keeps its value.
    /// </summary>
    public void InitializeService() => sheetsService = new HttpClientFactory().CreateHttpClient(new CreateHttpClientArgs
    {
        ApplicationName = applicationName,
        Initializers = { credential ?? throw new InvalidOperationException("The credentials were not initialised") },
    });

    /// <summary>
    /// The client stays owned by this object: after ResetService one fetched earlier is disposed,
    /// so ask anew for each use.
    /// </summary>
    public HttpClient GetSheetsService() =>
        sheetsService ?? throw new InvalidOperationException("The Google Sheets service was not initialised. Call Initialize() first.");

    public void ResetService()
    {
        sheetsService?.Dispose();
        (sheetsService, credential) = (null, null);
    }

    /// <summary>
    /// The credential is made inside the try by calling the function, so that an unreadable key
    /// ends as a logged false and not as an exception in the caller.
    /// </summary>
    bool Initialize(Func<IConfigurableHttpClientInitializer> makeCredential)
    {
        try
        {
            credential = makeCredential();
            InitializeService();
            return true;
        }
        catch (Exception fault)
        {
            return Fail("The service account could not be initialised: " + fault.Message);
        }
    }

    static bool Fail(string why)
    {
        LogUtil.LogLine(LogLevel.Error, why);
        return false;
    }
}
