/*
 * Damages a database file on purpose and checks what Database.Open saves from it. Write fills the
 * file with "old" rows, the file is copied, and a second Write replaces every row with "new" ones.
 * The test then blanks the table list and every fifth page of new documents directly in the bytes.
 * Opening the file must bring back all rows, with old values from the copy for little more than
 * the blanked ones.
 */
using System.Buffers.Binary;
using Duneshift.Services.Storage;

namespace Duneshift.Services.Tests;

/// <summary>What is newer than the daily copy when many pages of a large database are bad.</summary>
public sealed class RescueTests : IDisposable
{
    private const int Page = 4096;
    private const int Players = 1000;
    private const int DocumentsEach = 20;

    /// <summary>The first byte of a page with documents.</summary>
    private const byte DocumentPage = 10;

    private readonly string m_Folder = Directory.CreateTempSubdirectory("duneshift-").FullName;

    public void Dispose() => Directory.Delete(m_Folder, recursive: true);

    /// <summary>The list of tables is damaged, too, and the players' names look like a part of it.</summary>
    [Fact]
    public void Each_bad_page_costs_little_more_than_its_own_last_day()
    {
        var file = Path.Combine(m_Folder, "services.db");
        Write(file, "old");
        File.Copy(file, file + ".copy");
        Write(file, "new");

        var content = File.ReadAllBytes(file);
        // Blanks the 512-byte block in which each match begins, for example 4608 to 5119 for a
        // match at 5000. That removes the match, so the search ends.
        for (int at; (at = content.AsSpan().IndexOf("CREATE TABLE balances"u8)) >= 0;) content.AsSpan(at / 512 * 512, 512).Clear();
        // Starts at 1 to leave the file's first page out. The slices share memory with content, so
        // clearing one changes what is written back.
        var pages = Enumerable.Range(1, content.Length / Page - 1).Select(number => content.AsMemory(number * Page, Page))
            .Where(page => page.Span[0] == DocumentPage && page.Span.IndexOf("\"new"u8) >= 0).ToList();
        var lost = 0;
        for (var i = 0; i < pages.Count; i += 5)
        {
            // The page's own count of entries has to be read before the page is cleared. The sum
            // limits how many old values may return: 1,000 lost entries allow 1,200.
            lost += BinaryPrimitives.ReadUInt16BigEndian(pages[i].Span[3..]);
            pages[i].Span.Clear();
        }

        File.WriteAllBytes(file, content);
        using var saved = Database.Open(file, out var damage);
        Assert.Equal(["documents"], damage!.Incomplete);
        Assert.Equal(Players, saved.Value<long>("SELECT count(*) FROM accounts WHERE name = 'CREATE new'"));
        Assert.Equal(Players * DocumentsEach, saved.Value<long>("SELECT count(*) FROM documents"));
        Assert.InRange(saved.Value<long>("SELECT count(*) FROM documents WHERE value LIKE '\"old%'"), 1, lost * 6 / 5);
    }

    /// <summary>Writes all accounts and documents anew.</summary>
    private static void Write(string file, string state)
    {
        using var data = Database.Make(file);
        data.Begin();
        for (var player = 0; player < Players; player++)
        {
            // 7919 and 1000 have no common factor, so all ids differ but come in scattered order:
            // 0, 919, 838 and so on. The second call makes the same ids and replaces each row.
            var id = $"{player * 7919 % Players:D16}";
            data.Run("INSERT OR REPLACE INTO accounts (id, secret, name, created) VALUES ($1, $1, $2, 0)", id, "CREATE " + state);
            for (var i = 0; i < DocumentsEach; i++)
                data.Run("INSERT OR REPLACE INTO documents VALUES ($1, $2, $3)", id, $"{i}", $"\"{state}{new string('.', 80)}\"");
        }

        data.Commit();
    }
}
