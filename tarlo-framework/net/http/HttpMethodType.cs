namespace TarloEngine;

public static class HttpMethodType
{
    public const int Get = 0;
    public const int Post = 1;
}
