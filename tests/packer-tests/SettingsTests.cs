using System.Text;
using Tarlo.Packer;

namespace Tarlo.Tests;

public sealed class SettingsTests : IDisposable
{
    private const string _settings = "{\n  \"gameVersion\": \"0.1.0\",\n  \"cdnURL\": \"\",\n  \"privacy\": true,\n  \"channel\": \"desktop\",\n  \"keys\": {\n    \"sign\": 604\n  }\n}\n";
    private const string _versions = "{\n  \"appVersion\": 3,\n  \"leastAppVersion\": 2,\n  \"files\": {\n    \"bundles/ui.bundle\": 1\n  },\n  \"tables\": {\n    \"digest\": \"00\"\n  }\n}\n";

    private readonly ContentTree _content = new(Directory.CreateTempSubdirectory("settings").FullName);

    public SettingsTests() => Directory.CreateDirectory(Path.Combine(_content.content, "tables"));

    public void Dispose() => Directory.Delete(_content.root, true);

    private string[] check(IPackStep step)
    {
        var problems = new List<Problem>();
        _ = step.plan(_content, problems).ToList();
        return [.. problems.Select(problem => $"{problem.file}({problem.line}): {problem.message}")];
    }

    [Theory]
    [InlineData("", "", "")]
    [InlineData("true,", "\"yes\",", "(4): privacy: must be true or false, without quotes")]
    [InlineData("true,", "1,", "(4): privacy: must be true or false, without quotes")]
    [InlineData("true,", "true", "(5): '\"' is invalid after a value. Expected either ',', '}', or ']'.")]
    [InlineData("\"privacy\": true,", "", "(1): privacy: must be there; true asks new players for the privacy agreement")]
    [InlineData("privacy", "privicy", "(4): nothing reads \"privicy\"; did you mean \"privacy\"?")]
    [InlineData("604", "\"604\"", "(7): sign: must be a whole number, without quotes")]
    [InlineData("sign", "sgn", "(7): nothing reads \"sgn\"; did you mean \"sign\"?")]
    [InlineData("0.1.0", "beta", "(2): gameVersion: must be numbers like 0.1.0")]
    [InlineData("desktop", "", "(5): channel: must be a word of letters and digits; it is part of the content server's addresses")]
    [InlineData("URL\": \"", "URL\": \"example.org", "(3): cdnURL: must be an address that begins with http:// or https://, or empty")]
    public void a_slip_in_the_settings_is_told_with_its_line(string old, string changed, string expected)
    {
        File.WriteAllText(_content.settings, old == "" ? _settings : _settings.Replace(old, changed));
        Assert.Equal(expected == "" ? [] : ["content/setting.json" + expected], check(new SettingsStep()));
    }

    [Theory]
    [InlineData("3,", "3", "(3): '\"' is invalid after a value. Expected either ',', '}', or ']'.")]
    [InlineData("appVersion", "appVersoin", "(2): nothing reads \"appVersoin\"; did you mean \"appVersion\"?")]
    [InlineData(": 2", ": 4", "(3): leastAppVersion: is above appVersion, 3, so that every player would be sent away")]
    [InlineData("\"00\"", "0", "(8): digest: must be a text in quotes")]
    public void a_slip_in_the_versions_is_told_with_its_line(string old, string changed, string expected)
    {
        File.WriteAllText(_content.settings, _settings);
        File.WriteAllText(_content.versions, _versions);
        Assert.Empty(check(new SettingsStep()));
        File.WriteAllText(_content.versions, _versions.Replace(old, changed));
        Assert.Contains("content/versions.json" + expected, check(new SettingsStep()));
    }

    [Fact]
    public void a_table_in_another_encoding_is_refused_and_so_is_one_that_lost_characters()
    {
        string table = Path.Combine(_content.content, "tables", "Item.csv");
        // "火" as an older Chinese system writes it.
        File.WriteAllBytes(table, [.. "key,name\n1,a\n2,"u8, 0xBB, 0xF0]);
        Assert.Equal("content/tables/Item.csv(3): isn't UTF-8: save it as \"CSV UTF-8\"", Assert.Single(check(new EncodingStep())));
        File.WriteAllText(table, "key,name\n1,\uFFFD", new UTF8Encoding(true));
        Assert.Equal("content/tables/Item.csv(2): a character was lost when the file was saved in another encoding: write it again", Assert.Single(check(new EncodingStep())));
        File.WriteAllText(table, "key,name\n1,火", new UTF8Encoding(true));
        Assert.Empty(check(new EncodingStep()));
    }
}
