using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Tarlo.Service.Duels;
using Tarlo.Service.Endpoints;
using Tarlo.Service.Settings;
using Tarlo.Service.Storage;
using TarloEngine;

namespace Tarlo.Service.Host;

/// <summary>The running service: one web server over one data folder.</summary>
public sealed class OnlineService : IAsyncDisposable
{
    // Larger than what is accepted, so that a client that sends too much still reads the answer.
    private const int _maxBody = 4 * SignedRequest.MAX_BODY;
    // Crash reports arrive as long addresses.
    private const int _maxRequestLine = 64 * 1024;
    // Some bytes for each character of a profile.
    private const int _maxDuelBody = 4 * CLDuelRequestData.LONGEST_PROFILE;
    // A game keeps two or three connections. To a service all players may come from one address: a school's, or that of a proxy before it.
    private const int _friendsConnections = 100, _playersConnections = 5000;

    private readonly WebApplication _app;
    private readonly ServiceDatabase _database;

    private OnlineService(WebApplication app, ServiceDatabase database)
    {
        _app = app;
        _database = database;
    }

    /// <summary>The address that it listens on, without a slash at the end.</summary>
    public string boundAddress => _app.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First();

    /// <summary>The address under which this machine reaches it.</summary>
    public string address => boundAddress.Replace("0.0.0.0", "127.0.0.1").Replace("[::]", "[::1]");

    public static async Task<OnlineService> startAsync(ServiceOptions options)
    {
        Directory.CreateDirectory(options.dataFolder);
        var log = new ServiceLog(Path.Combine(options.dataFolder, "service.log"), options.clock);
        var database = new ServiceDatabase(Path.Combine(options.dataFolder, "service.db"));
        WebApplication? app = null;
        try
        {
            tidy(database, options.clock(), log);
            app = build(options, database, log);
            await app.StartAsync();
            return new OnlineService(app, database);
        }
        catch
        {
            if (app != null)
                await app.DisposeAsync();
            database.Dispose();
            throw;
        }
    }

    /// <summary>A full disk keeps it from that, but not from answering.</summary>
    private static void tidy(ServiceDatabase database, long now, ServiceLog log)
    {
        try
        {
            database.removeForgottenArchives(now);
        }
        catch (SqliteException e)
        {
            log.write("service.db: " + e.Message);
        }
    }

    public async ValueTask DisposeAsync()
    {
        using (var limit = new CancellationTokenSource(TimeSpan.FromSeconds(1)))
            await _app.StopAsync(limit.Token);
        await _app.DisposeAsync();
        _database.Dispose();
    }

    private static WebApplication build(ServiceOptions options, ServiceDatabase database, ServiceLog log)
    {
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions { ContentRootPath = options.dataFolder });
        builder.WebHost.UseKestrelCore().ConfigureKestrel(server =>
        {
            server.Listen(options.endPoint, static place => place.Use(new Doorkeeper(_playersConnections).guard));
            if (options.duelPlace != null)
                server.Listen(options.duelPlace, static place => place.Use(new Doorkeeper(_friendsConnections).guard));
            server.AddServerHeader = false;
            server.Limits.MaxRequestBodySize = _maxBody;
            server.Limits.MaxRequestLineSize = _maxRequestLine;
        });
        builder.Services.AddRoutingCore();
        // Ctrl+C and the system's wish to end belong to whoever started the service.
        builder.Services.AddSingleton<IHostLifetime, SilentLifetime>();

        var app = builder.Build();
        app.Use((context, next) => answers(context, options) ? next(context) : refuse(context));
        app.Use((context, next) => answerFailures(context, next, log));
        TimeEndpoint.map(app, options);
        TrackEndpoint.map(app, new ServiceLog(Path.Combine(options.dataFolder, "track.log"), options.clock));
        PageEndpoints.map(app);
        ContentEndpoint.map(app, options.contentFolder);

        var game = new GameRoutes(app, new SignedRequest(options.keys, options.clock));
        var settings = new ListFile<ServiceSettings>(options.dataFolder, "settings.json", ServiceSettings.makeDefault, log);
        ConfigEndpoint.map(game, settings);
        ArchiveEndpoints.map(app, game, database, options.clock);
        MailEndpoint.map(game, new ListFile<MailList>(options.dataFolder, "mails.json", MailList.makeDefault, log), options.clock);
        GiftEndpoint.map(game, new ListFile<GiftList>(options.dataFolder, "gifts.json", GiftList.makeDefault, log), options.keys);
        IdentityEndpoints.map(game, database, settings, options.clock);
        var duels = new DuelRooms(options.timer);
        // Friends' machines needn't agree on the time.
        new GameRoutes(app, new SignedRequest(options.keys, clock: null, _maxDuelBody))
            .map<CLDuelRequestData>(CLHttpServerRequest.proto_duel, call => duels.answer(call.uid, call.context.Connection.RemoteIpAddress, call.request));
        return app;
    }

    private static bool answers(HttpContext context, ServiceOptions options)
    {
        if (context.Connection.LocalPort == options.duelPlace?.Port)
            return context.Request.Path == CLHttpServerRequest.proto_duel;
        string host = context.Request.Host.Host;
        return !options.isPrivate || host == "localhost" || IPAddress.TryParse(host.Trim('[', ']'), out IPAddress? ip) && IPAddress.IsLoopback(ip);
    }

    private static Task refuse(HttpContext context)
    {
        context.Response.StatusCode = StatusCodes.Status421MisdirectedRequest;
        return Task.CompletedTask;
    }

    /// <summary>Whatever goes wrong is answered with a code and a message, and told in full only to the service's own log.</summary>
    private static async Task answerFailures(HttpContext context, RequestDelegate next, ServiceLog log)
    {
        try
        {
            await next(context);
        }
        catch (RefusedException refusal)
        {
            await Reply.write(context, refusal.code, refusal.Message);
        }
        catch (BadHttpRequestException e)
        {
            await Reply.write(context, e.StatusCode, "bad request");
        }
        catch (OperationCanceledException) when (context.RequestAborted.IsCancellationRequested)
        {
            // The caller has gone.
        }
        catch (Exception e)
        {
            log.write(context.Request.Path + " " + e);
            await Reply.write(context, 500, "internal error");
        }
    }

    /// <summary>Ends only when told to.</summary>
    private sealed class SilentLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellation) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellation) => Task.CompletedTask;
    }
}
