using Duneshift.Server;
using Duneshift.Services;

// Server [--data FOLDER] [--urls https://ADDRESS:PORT] [--certificate FILE [--key FILE]] [--requests A_SECOND] [--accounts AN_HOUR]
// [--rooms PORT [--outside PORT]]: serves the hosted services, and rooms for races of two, to every game that names this address.
var builder = WebApplication.CreateSlimBuilder(args);
var settings = builder.Configuration;
var folder = Directory.CreateDirectory(settings["data"] ?? "server-data").FullName;
var certificate = Path.GetFullPath(settings["certificate"] ?? OwnCertificate.In(folder));
settings["Kestrel:Certificates:Default:Path"] = certificate;
settings["Kestrel:Certificates:Default:KeyPath"] = Path.GetFullPath(settings["key"] ?? certificate);
if (settings["urls"] == null) builder.WebHost.UseUrls("https://*:5080");
builder.WebHost.UseKestrelHttpsConfiguration().ConfigureKestrel(kestrel =>
{
    kestrel.Limits.MaxRequestBodySize = 256 * 1024;
    // Requests carry the keys of accounts, so nothing is served in the clear, whatever the settings say.
    kestrel.ConfigureEndpointDefaults(endpoint => endpoint.UseHttps());
});
builder.Logging.SetMinimumLevel(LogLevel.Warning);
var limits = new AddressLimits(settings.GetValue("requests", 20), settings.GetValue("accounts", 20));
builder.Services.AddRateLimiter(limits.Apply);
using var services = new HostedServices(Path.Combine(folder, "services.db"), Path.Combine(AppContext.BaseDirectory, "catalogues"));

if (services.DamagedFile is { } damaged) Console.Error.WriteLine($"The database was damaged: it was put aside as {damaged}, and a new one begun.");

var app = builder.Build();
services.Failed += (function, fault) => app.Logger.LogError(fault, "{Function} failed", function);
app.UseRateLimiter();
// Games ask for this page to see whether their connection still works.
app.MapGet("/", () => "Duneshift");
app.MapPost("/{function}", async (string function, HttpRequest request) =>
{
    const string scheme = "Bearer ";
    var header = request.Headers.Authorization.ToString();
    var session = header.StartsWith(scheme, StringComparison.Ordinal) ? header[scheme.Length..] : "";
    if (function == "takeMessages") await services.WaitForMessage(session, TimeSpan.FromSeconds(8));
    using var reader = new StreamReader(request.Body);
    var reply = services.Call(session, function, await reader.ReadToEndAsync(), () => limits.AllowAccount(request.HttpContext));
    return Results.Text(reply.Json, "application/json", statusCode: reply.Status);
});

await app.StartAsync();
// Rooms speak UDP, so that the port of the services is free for them; players need to open only one.
var port = new Uri(app.Urls.First()).Port;
using var rooms = new RoomRelay(settings.GetValue("rooms", port), new ServiceRecord(services));
// A router may show the rooms to players under another number.
services.RoomPort = settings.GetValue("outside", rooms.Port);
Console.WriteLine($"Serving at {string.Join(", ", app.Urls)}");
foreach (var address in OwnAddresses.Find()) Console.WriteLine($"Others in your network join with: ./play --server {address}:{port}");
await app.WaitForShutdownAsync();
