/*
 * Checks the JSON writer and reader: the exact text of values, tolerance for unknown or missing
 * members, and refusal of wrong kinds. Round trips compare text and not objects, which also works
 * for NaN and for types without equality. Reading a record with a serial id also moves the shared
 * id counter.
 */
namespace Tarlo.Tests;

public class JsonTests
{
    public static TheoryData<object?, string> forms => new()
    {
        { 0.15f, "0.15" }, { 100f, "100" }, { 0.123456789f, "0.1234568" }, { 0.00001f, "1E-05" },
        { float.NaN, "0" }, { float.NegativeInfinity, "0" },
        { uint.MaxValue, "4294967295" }, { long.MinValue, "-9223372036854775808" }, { true, "true" },
        { new SafeInt(3), "{\"v\":3}" },
        { "a\"\\\b\t\n\f\r/", "\"a\\\"\\\\\\b\\t\\n\\f\\r/\"" }, { "精\u007F\u0001", "\"\\u7CBE\\u007F\\u0001\"" }, { null, "null" },
        { new int[]?[] { [1, 2], null }, "[[1,2],null]" },
        { new SMap<int, string> { { -1, "x" } }, "{\"-1\":\"x\"}" },
        { new SMap<long, SafeInt> { { 10025, 7 } }, "{\"10025\":{\"v\":7}}" },
    };

    [Theory]
    [MemberData(nameof(forms))]
    public void values_have_one_exact_form_in_both_directions(object? value, string text)
    {
        // The table hands over plain objects, so the generic method is bound to the runtime type
        // by reflection; a null has none and is treated as a string.
        var round = typeof(JsonTests).GetMethod(nameof(writeAndRead), System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Static)!;
        var (first, second) = ((string, string))round.MakeGenericMethod(value?.GetType() ?? typeof(string)).Invoke(null, [value])!;
        Assert.Equal(text, first);
        Assert.Equal(text, second);
    }

    private static (string, string) writeAndRead<T>(T value)
    {
        string text = Json.toText(value);
        return (text, Json.toText(Json.read<T>(text)));
    }

    [Fact]
    public void a_record_skips_what_it_does_not_know_and_keeps_what_is_missing()
    {
        var mail = Json.read<EmailItem>("{\"id\":4,\"later\":{\"a\":[1,{}]},\"title\":\"信\",\"attachment\":[{\"count\":2},null]}")!;
        // "later" is unknown and is skipped with everything nested in it, while the absent is_new
        // keeps its default.
        Assert.Equal((4, "信", 2, false), (mail.id, mail.title, mail.attachment![0].count, mail.is_new));
        Assert.Null(mail.attachment[1]);
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("{\"id\":1", "")]
    [InlineData("{\"id\":\"1\"}", "id")]
    [InlineData("{\"id\":1.5}", "id")]
    [InlineData("{\"attachment\":[{\"count\":null}]}", "attachment.count")]
    [InlineData("{\"id\":1}{}", "")]
    public void a_wrong_kind_fails_the_whole_read_and_names_the_member(string text, string path) =>
        Assert.Equal(path, Assert.Throws<JsonFormatException>(() => Json.read<EmailItem>(text)).path);

    [Fact]
    public void reading_a_serial_record_keeps_later_ids_above_it()
    {
        // The gap of 500 puts the id well ahead of the counter, so the last check holds only if
        // reading raised the counter to it.
        long id = BaseSerialData.newSerialID() + 500;
        Assert.Equal(id, Json.read<BaseSaveData>("{\"serialID\":" + id + "}")!.serialID);
        Assert.True(new BaseSaveData().serialID > id);
    }

    [Fact]
    public void classes_without_code_of_their_own_go_through_reflection()
    {
        var record = new UserSyncData<SyncData> { userInfo = new NativeUser { name = "a", accessToken = "secret" }, archiveInfo = new SyncData { lastSaveUploadTime = 5 }, archivePlayerUrls = { { 3, "u" } } };
        string text = Json.toText(record);
        // The access token is left out of the text, although the name beside it is written.
        Assert.DoesNotContain("secret", text);
        var read = Json.read<UserSyncData<SyncData>>(text)!;
        Assert.Equal(("a", 5L, "u"), (read.userInfo!.name, read.archiveInfo!.lastSaveUploadTime, read.archivePlayerUrls.get(3)));
    }

    [Fact]
    public void a_tree_that_is_too_deep_is_refused()
    {
        Assert.Throws<InvalidOperationException>(() =>
        {
            var json = new JsonOut();
            // The loop opens 101 arrays, one inside the other, and the writer must throw before it
            // is done.
            for (int i = 0; i <= 100; i++)
                json.startArray();
        });
    }
}
