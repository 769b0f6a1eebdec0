using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Tarlo.Service.Host;

const string usage = "usage: tarlo-service [--urls http://0.0.0.0:5180] [--data <folder>] [--content <folder>] [--settings <setting.json>]";

var values = new Dictionary<string, string>
{
    ["--urls"] = "http://127.0.0.1:5180",
    ["--data"] = "service",
    ["--settings"] = Path.Combine(AppContext.BaseDirectory, "setting.json"),
};
for (int i = 0; i < args.Length; i += 2)
{
    if (i + 1 == args.Length || args[i + 1] == "" || args[i] is not ("--urls" or "--data" or "--content" or "--settings"))
        return fail(usage);
    values[args[i]] = args[i + 1];
}
if (!Uri.TryCreate(values["--urls"], UriKind.Absolute, out var url) || url.Scheme != "http" || !IPAddress.TryParse(url.Host == "localhost" ? "127.0.0.1" : url.Host.Trim('[', ']'), out var ip))
    return fail("--urls takes one address such as http://0.0.0.0:5180");

var end = new TaskCompletionSource();
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, stop);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, stop);
try
{
    await using var service = await OnlineService.startAsync(new ServiceOptions
    {
        endPoint = new IPEndPoint(ip, url.Port),
        dataFolder = Path.GetFullPath(values["--data"]),
        contentFolder = values.TryGetValue("--content", out string? content) ? openFolder(content) : null,
        keys = ServiceKeys.read(values["--settings"]),
    });
    Console.WriteLine("listening on " + service.boundAddress);
    await end.Task;
    return 0;
}
catch (SocketException e)
{
    return fail($"{values["--urls"]}: {e.Message}");
}
catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
{
    return fail(e.Message);
}

// Made if it is missing: what is published into it later must be found. Who may not read it hears so now.
static string openFolder(string path)
{
    DirectoryInfo folder = Directory.CreateDirectory(path);
    folder.GetFiles();
    return folder.FullName;
}

void stop(PosixSignalContext signal)
{
    signal.Cancel = true;
    end.TrySetResult();
}

static int fail(string message)
{
    Console.Error.WriteLine(message);
    return 2;
}
