using Duneshift.Services;

// Server [--data FOLDER] [--urls http://ADDRESS:PORT]: serves the hosted services to every game that names this address.
var builder = WebApplication.CreateSlimBuilder(args);
builder.Logging.SetMinimumLevel(LogLevel.Warning);
if (builder.Configuration["urls"] == null) builder.WebHost.UseUrls("http://*:5080");
builder.WebHost.ConfigureKestrel(kestrel => kestrel.Limits.MaxRequestBodySize = 256 * 1024);
var folder = builder.Configuration["data"] ?? "server-data";
using var services = new HostedServices(Path.Combine(folder, "services.db"), Path.Combine(AppContext.BaseDirectory, "catalogues"));

if (services.DamagedFile is { } damaged) Console.Error.WriteLine($"The database was damaged: it was put aside as {damaged}, and a new one begun.");

var app = builder.Build();
services.Failed += (function, fault) => app.Logger.LogError(fault, "{Function} failed", function);
// Games ask for this page to see whether their connection still works.
app.MapGet("/", () => "Duneshift");
app.MapPost("/{function}", async (string function, HttpRequest request) =>
{
    const string scheme = "Bearer ";
    var header = request.Headers.Authorization.ToString();
    var session = header.StartsWith(scheme, StringComparison.Ordinal) ? header[scheme.Length..] : "";
    using var reader = new StreamReader(request.Body);
    var reply = services.Call(session, function, await reader.ReadToEndAsync());
    return Results.Text(reply.Json, "application/json", statusCode: reply.Status);
});

await app.StartAsync();
Console.WriteLine($"Serving at {string.Join(", ", app.Urls)}");
await app.WaitForShutdownAsync();
