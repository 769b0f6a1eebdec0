/*
 * Checks that a URL builder escapes the values put into a query and can go back to its address.
 */
namespace Tarlo.Tests;

public sealed class UrlBuilderTests
{
    [Fact]
    public void ValuesCannotChangeTheQuery()
    {
        var builder = new UrlBuilder("http://host/track?v=1");
        builder.put("cause", "a&b=c 错");
        builder.put("flag", true);
        builder.put("n", -5L);
        Assert.Equal("http://host/track?v=1&cause=a%26b%3Dc%20%E9%94%99&flag=true&n=-5", builder.getStringAndClearToHead());
        // The three added pairs are gone, while v=1 stays because it came with the address.
        Assert.Equal("http://host/track?v=1", builder.getString());
        builder.clear();
        builder.setUrl("http://host/track");
        builder.put("a", "1");
        builder.put("b", "2");
        Assert.Equal("http://host/track?a=1&b=2", builder.getStringAndClear());
    }
}
