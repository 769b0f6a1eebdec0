using System.Text.Encodings.Web;
using System.Text.Json;
using Microsoft.AspNetCore.Http;
using TarloEngine;

namespace Tarlo.Service.Endpoints;

/// <summary>Replies are JSON whose members are the records' fields, with status 200 whatever the code says.</summary>
internal static class Reply
{
    public static readonly JsonSerializerOptions json = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        WriteIndented = false,
    };

    public static Task write(HttpContext context, int code, string message) =>
        write(context, new CLBaseResponseData { code = code, message = message });

    public static async Task write(HttpContext context, object record)
    {
        if (context.Response.HasStarted)
            return;
        context.Response.ContentType = "application/json; charset=utf-8";
        await context.Response.Body.WriteAsync(JsonSerializer.SerializeToUtf8Bytes(record, record.GetType(), json), context.RequestAborted);
    }
}
