/*
 * Compares a load request with its exact JSON, written from the constructor and again after
 * reading it back, so that names, order, empty texts and the null ticket are held fixed.
 */
namespace Velmorin.SharedRules.Tests;

public sealed class LoadProfileRequestTests
{
    [Fact]
    public void A_request_from_a_phone()
    {
        const string sent = """{"LoginIds":["a"],"ClientConfigHash":"c","AuthId":"","RawExternalUserId":"","SteamId":0,"Platform":"ANDROID","QueryParams":{"utm":"x"},"SteamSessionTicket":null}""";

        var request = new LoadProfileV2RequestDTO(["a"], "c", "", "", 0, "ANDROID", new Dictionary<string, string> { ["utm"] = "x" });

        Assert.Equal(sent, RulesJson.Write(request));
        Assert.Equal(sent, RulesJson.Write(RulesJson.Read<LoadProfileV2RequestDTO>(sent)));
    }
}
