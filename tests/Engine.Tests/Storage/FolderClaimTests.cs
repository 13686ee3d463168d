/*
 * Checks that a folder can be claimed once at a time: a second try gives null while the first
 * claim is open, and disposing that claim frees the folder.
 */
using Duneshift.Engine.Storage;

namespace Duneshift.Engine.Tests.Storage;

public sealed class FolderClaimTests
{
    [Fact]
    public void A_folder_belongs_to_one_game_at_a_time()
    {
        var folder = Directory.CreateTempSubdirectory("duneshift-").FullName;
        using (var first = FolderClaim.TryTake(folder))
        {
            // On a network's disk nothing else is locked.
            Assert.True(Assert.IsType<FileStream>(first).CanWrite);
            Assert.Null(FolderClaim.TryTake(folder));
        }

        using (var next = FolderClaim.TryTake(folder)) Assert.NotNull(next);
        Directory.Delete(folder, recursive: true);
    }
}
