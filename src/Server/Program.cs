using System.Net.Sockets;
using System.Security.Cryptography;
using Duneshift.Contract;
using Duneshift.Server;
using Duneshift.Services;
using Microsoft.Data.Sqlite;

// Serves the hosted services, and rooms for races of two, to every game that names this address.
if (args.Contains("--help"))
{
    Console.WriteLine(ServerOptions.Help);
    return 0;
}

try
{
    await Serve();
    return 0;
}
catch (StartException fault)
{
    Console.Error.WriteLine(fault.Message);
    return 1;
}

async Task Serve()
{
    var builder = WebApplication.CreateSlimBuilder(args);
    var options = new ServerOptions(builder.Configuration);
    var limits = new AddressLimits(options.Requests, options.Accounts);
    var (ownCertificate, key, roomPort, outsidePort) = (options.Certificate, options.Key, options.Rooms, options.Outside);
    using var folder = new ServerFolder(options.Data);
    var certificate = ownCertificate ?? OwnCertificate.In(folder.Path);
    builder.Configuration["Kestrel:Certificates:Default:Path"] = certificate;
    builder.Configuration["Kestrel:Certificates:Default:KeyPath"] = key ?? certificate;
    builder.WebHost.UseUrls(options.Urls).UseKestrelHttpsConfiguration().ConfigureKestrel(kestrel =>
    {
        kestrel.Limits.MaxRequestBodySize = 256 * 1024;
        // Requests contain the keys of accounts, so always use encryption, whatever the settings say.
        kestrel.ConfigureEndpointDefaults(endpoint => endpoint.UseHttps());
    });
    // Errors at the start are reported in one line, below.
    builder.Logging.SetMinimumLevel(LogLevel.Warning).AddFilter("Microsoft.Extensions.Hosting", LogLevel.None);
    builder.Services.AddRateLimiter(limits.Apply);
    // Stop quickly: games repeat interrupted requests when the server is back.
    builder.Services.Configure<HostOptions>(host => host.ShutdownTimeout = TimeSpan.FromSeconds(0.5));
    using var services = OpenServices(folder);

    var app = builder.Build();
    services.Failed += (function, fault) => app.Logger.LogError(fault, "{Function} failed", function);
    app.UseRateLimiter();
    app.Use(async (context, next) =>
    {
        try
        {
            await next(context);
        }
        catch (BadHttpRequestException fault)
        {
            // A request that is too large, too slow or cut off is the client's fault and isn't logged.
            context.Response.StatusCode = fault.StatusCode;
        }
        catch (Exception fault) when (fault is IOException or OperationCanceledException)
        {
            // The connection ended within the request. Otherwise that would be logged, and strangers could fill the disk.
            context.Abort();
        }
    });
    // Games ask for this page to see whether their connection still works.
    app.MapGet("/", () => "Duneshift");
    var stopping = Task.Delay(Timeout.Infinite, app.Lifetime.ApplicationStopping);
    app.MapPost("/{function}", async (string function, HttpRequest request) =>
    {
        const string scheme = "Bearer ";
        var header = request.Headers.Authorization.ToString();
        var session = header.StartsWith(scheme, StringComparison.Ordinal) ? header[scheme.Length..] : "";
        using var reader = new StreamReader(request.Body);
        var json = await reader.ReadToEndAsync();
        await Task.WhenAny(services.WaitForNews(session, function, json), stopping);
        var reply = services.Call(session, function, json, () => limits.AllowAccount(request.HttpContext));
        return Results.Text(reply.Json, "application/json", statusCode: reply.Status);
    });

    await Start(app, options.Urls, certificate);
    // Rooms speak UDP, so that the port of the services is free for them; players need to open only one.
    var port = new Uri(app.Urls.First()).Port;
    using var rooms = new RoomRelay(roomPort ?? port, new ServiceRecord(services));
    // A router may use another port for the rooms.
    services.RoomPort = outsidePort ?? rooms.Port;
    Console.WriteLine($"Serving at {string.Join(", ", app.Urls)}");
    foreach (var address in OwnAddresses.Find())
        Console.WriteLine($"You and others in your network join with: {PlayCommand.Anywhere} --server {address}:{port}");
    if (OperatingSystem.IsWindows()) Console.WriteLine($"In the old Command Prompt of Windows, begin it with {PlayCommand.Text}");
    Console.WriteLine("Everybody starts here with a new garage. The one at home stays as it is, for games without --server.");
    Console.WriteLine($"Accounts and results are kept in {folder.Path}. To copy them, stop the server and copy that folder.");
    await app.WaitForShutdownAsync();
}

static HostedServices OpenServices(ServerFolder folder)
{
    try
    {
        return new HostedServices(folder.File("services.db"), Path.Combine(AppContext.BaseDirectory, "catalogues"), tellOfDamage: Console.Error.WriteLine);
    }
    catch (Exception fault) when (fault is SqliteException or IOException or UnauthorizedAccessException)
    {
        throw new StartException($"The database in {folder.Path} can't be opened: {fault.Message}");
    }
}

static async Task Start(WebApplication app, string urls, string certificate)
{
    try
    {
        await app.StartAsync();
    }
    catch (CryptographicException fault)
    {
        throw new StartException($"The certificate {certificate} can't be used: {fault.Message}");
    }
    catch (Exception fault) when (fault is IOException or SocketException or FormatException or ArgumentException)
    {
        throw new StartException($"The server can't listen at {urls}: {fault.Message}");
    }
}
