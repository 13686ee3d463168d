/*
 * Keeps each text as a generic password in the default key chain, under a fixed service name and
 * the key as the account name. TryGet and Set both start with Find, whose status decides what
 * follows: 0 hands out a content buffer and an item that the caller must release.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace Duneshift.Engine.Storage;

/// <summary>The login key chain of macOS.</summary>
internal sealed unsafe partial class MacVault : ISecretVault
{
    private const string SecurityFramework = "/System/Library/Frameworks/Security.framework/Security";
    private const string Foundation = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation";

    private static readonly byte[] m_Service = "Duneshift"u8.ToArray();

    private const int NotFound = -25300;
    private const int NoKeyChain = -25307;

    public bool TryGet(string key, out string? secret)
    {
        secret = null;
        var status = Find(key, out var length, out var content, out var item);
        // A missing item or key chain means that there is no secret: true with a null text. Any
        // other status, such as a refused access, gives false, so that the caller doesn't take the
        // secret for lost.
        if (status != 0) return status is NotFound or NoKeyChain;
        // The buffer has no terminating zero, so the length in bytes limits the text. Decoding
        // copies it before the buffer is freed.
        secret = Encoding.UTF8.GetString(content, length);
        _ = SecKeychainItemFreeContent(null, content);
        CFRelease(item);
        return true;
    }

    public bool Set(string key, string? secret)
    {
        var (name, bytes) = (Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(secret ?? ""));
        if (Find(key, out _, out var old, out var item) != 0)
        {
            // Reached after any failure of Find, not just a missing item. Adding never overwrites:
            // if the item exists but couldn't be read, this fails as a duplicate, Set returns
            // false and Secrets keeps the text in its file.
            return secret == null || SecKeychainAddGenericPassword(
                0, m_Service.Length, m_Service, name.Length, name, bytes.Length, bytes, null) == 0;
        }

        _ = SecKeychainItemFreeContent(null, old);
        // Modify the item instead of replacing it, so that a refusal leaves the old secret.
        var status = secret == null ? SecKeychainItemDelete(item) : SecKeychainItemModifyAttributesAndData(item, null, bytes.Length, bytes);
        CFRelease(item);
        return status == 0;
    }

    /// <summary>
    /// The out values are usable only if the status is 0. Lengths count UTF-8 bytes, not
    /// characters.
    /// </summary>
    private static int Find(string key, out int length, out byte* content, out void* item)
    {
        var name = Encoding.UTF8.GetBytes(key);
        return SecKeychainFindGenericPassword(0, m_Service.Length, m_Service, name.Length, name, out length, out content, out item);
    }

    [LibraryImport(SecurityFramework)]
    private static partial int SecKeychainFindGenericPassword(
        nint keychain, int serviceLength, byte[] service, int nameLength, byte[] name, out int length, out byte* content, out void* item);

    [LibraryImport(SecurityFramework)]
    private static partial int SecKeychainAddGenericPassword(
        nint keychain, int serviceLength, byte[] service, int nameLength, byte[] name, int length, byte[] content, void** item);

    [LibraryImport(SecurityFramework)]
    private static partial int SecKeychainItemModifyAttributesAndData(void* item, void* attributes, int length, byte[] content);

    [LibraryImport(SecurityFramework)]
    private static partial int SecKeychainItemDelete(void* item);

    [LibraryImport(SecurityFramework)]
    private static partial int SecKeychainItemFreeContent(void* attributes, void* content);

    [LibraryImport(Foundation)]
    private static partial void CFRelease(void* thing);
}
