using TarloEngine;

namespace Tarlo.Tests;

public class XxteaTests
{
    [Theory]
    [InlineData("")]
    [InlineData("a")]
    [InlineData("1234")]
    [InlineData("精灵与失物，一起长大的。")]
    public void what_was_enciphered_is_read_back(string text) =>
        Assert.Equal(text, XXTEA.DecryptBase64StringToString(XXTEA.EncryptToBase64String(text, "1234567812345678"), "1234567812345678"));

    [Theory]
    [InlineData("AAAA")]
    [InlineData("AAAAAAAAAAA=")]
    public void a_text_of_another_key_is_refused(string base64) =>
        Assert.Throws<FormatException>(() => XXTEA.DecryptBase64StringToString(base64, "1234567812345678"));

    [Theory]
    [InlineData(12345678, "1234567812345678")]
    [InlineData(123, "123123")]
    public void a_key_is_its_digits_twice(long key, string text) => Assert.Equal(text, CloudHeader.genKey(key));
}
