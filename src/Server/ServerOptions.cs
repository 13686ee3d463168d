using System.Globalization;

namespace Duneshift.Server;

/// <summary>The settings of a server.</summary>
internal sealed class ServerOptions(IConfiguration settings)
{
    public const string Help =
        """
        Serves accounts, the economy and races of two to every game that joins.

          --data FOLDER        where accounts and results are kept
          --urls ADDRESS       where it listens; https://*:5080 unless told otherwise
          --certificate FILE   a certificate of your own, in PEM format
          --key FILE           its key, when another file has it
          --requests NUMBER    so many may come from one address in a second; 20
          --accounts NUMBER    so many may be made from one address in an hour; 20
          --rooms PORT         where races of two meet, by UDP; the port of --urls
          --outside PORT       the same port as players see it, when a router changes it
        """;

    private const int LastPort = 65535;

    /// <summary>The folder for the data; null for the default.</summary>
    public string? Data => settings["data"];

    public string Urls => settings["urls"] ?? "https://*:5080";

    public string? Certificate => ExistingFile("certificate");

    public string? Key => ExistingFile("key");

    public int Requests => Number("requests") ?? 20;

    public int Accounts => Number("accounts") ?? 20;

    public int? Rooms => Number("rooms", LastPort);

    public int? Outside => Number("outside", LastPort);

    private int? Number(string name, int most = 1_000_000)
    {
        if (settings[name] is not { } text) return null;
        if (int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number >= 1 && number <= most) return number;
        throw new StartException($"--{name} takes a whole number from 1 to {most}, and not \"{text}\".");
    }

    private string? ExistingFile(string name)
    {
        if (settings[name] is not { } file) return null;
        return File.Exists(file) ? Path.GetFullPath(file) : throw new StartException($"--{name}: there is no file {Path.GetFullPath(file)}.");
    }
}
