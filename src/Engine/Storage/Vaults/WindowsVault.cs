/*
 * Keeps each text as a generic credential of the user's account, encoded in UTF-8. TryGet, Set and
 * the removal all derive the entry's name through Name, so they meet the same entry. Credential
 * mirrors the native structure and is used both to read what Windows allocated and to describe
 * what it should store.
 */
using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using System.Text;

namespace Duneshift.Engine.Storage;

/// <summary>The credential manager of Windows.</summary>
[SupportedOSPlatform("windows")]
internal sealed unsafe partial class WindowsVault : ISecretVault
{
    private const string Library = "advapi32.dll";
    private const int Generic = 1;
    private const int ThisMachine = 2;
    private const int NotFound = 1168;

    /// <summary>The user account has no credential storage at all.</summary>
    private const int NoStorage = 1312;

    public bool TryGet(string key, out string? secret)
    {
        secret = null;
        // The error code has to be fetched before another native call replaces it. With either of
        // these two codes there is no secret to find, so the result is true with a null text;
        // others mean that it can't be read now.
        if (CredReadW(Name(key), Generic, 0, out var found) == 0) return Marshal.GetLastPInvokeError() is NotFound or NoStorage;
        // The length is in bytes and the text has no terminator. It is copied before CredFree
        // releases the whole block.
        secret = Encoding.UTF8.GetString(found->Secret, found->SecretLength);
        CredFree(found);
        return true;
    }

    public bool Set(string key, string? secret)
    {
        if (secret == null)
        {
            _ = CredDeleteW(Name(key), Generic, 0);
            return true;
        }

        var bytes = Encoding.UTF8.GetBytes(secret);
        // The structure holds bare pointers, so the strings and bytes stay pinned until CredWriteW
        // returns. An existing entry of the same name and type is overwritten.
        fixed (char* name = Name(key), user = Environment.UserName)
        fixed (byte* content = bytes)
        {
            var credential = new Credential
            {
                Type = Generic, Persist = ThisMachine, Name = name, User = user, Secret = content, SecretLength = bytes.Length,
            };
            return CredWriteW(&credential, 0) != 0;
        }
    }

    /// <summary>
    /// Generic names are shared by the programs of an account, so the prefix keeps them apart:
    /// "login" becomes "Duneshift/login".
    /// </summary>
    private static string Name(string key) => $"Duneshift/{key}";

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf16, SetLastError = true)]
    private static partial int CredReadW(string name, int type, int flags, out Credential* credential);

    [LibraryImport(Library)]
    private static partial int CredWriteW(Credential* credential, int flags);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf16)]
    private static partial int CredDeleteW(string name, int type, int flags);

    [LibraryImport(Library)]
    private static partial void CredFree(Credential* credential);

    /// <summary>
    /// Order and types must match the native layout, including fields that aren't used here. In a
    /// 64-bit process SecretLength lies at byte 32 and Secret, aligned to 8, at 40; a dropped field
    /// would shift those after it.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Credential
    {
        public int Flags;
        public int Type;
        public char* Name;
        public char* Comment;
        public long LastWritten;
        public int SecretLength;
        public byte* Secret;
        public int Persist;
        public int AttributeCount;
        public void* Attributes;
        public char* Alias;
        public char* User;
    }
}
