using System.Runtime.InteropServices;
using System.Text;

namespace Duneshift.Engine.Storage;

/// <summary>The login key chain of macOS.</summary>
internal sealed unsafe partial class MacVault : ISecretVault
{
    private const string SecurityFramework = "/System/Library/Frameworks/Security.framework/Security";
    private const string Foundation = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation";

    private static readonly byte[] m_Service = "Duneshift"u8.ToArray();

    public string? Get(string key)
    {
        if (!Find(key, out var length, out var content, out var item)) return null;
        var secret = Encoding.UTF8.GetString(content, length);
        _ = SecKeychainItemFreeContent(null, content);
        CFRelease(item);
        return secret;
    }

    public bool Set(string key, string? secret)
    {
        if (Find(key, out _, out var old, out var item))
        {
            _ = SecKeychainItemFreeContent(null, old);
            _ = SecKeychainItemDelete(item);
            CFRelease(item);
        }

        if (secret == null) return true;
        var (name, bytes) = (Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(secret));
        return SecKeychainAddGenericPassword(
            0, m_Service.Length, m_Service, name.Length, name, bytes.Length, bytes, null) == 0;
    }

    private static bool Find(string key, out int length, out byte* content, out void* item)
    {
        var name = Encoding.UTF8.GetBytes(key);
        return SecKeychainFindGenericPassword(
            0, m_Service.Length, m_Service, name.Length, name, out length, out content, out item) == 0;
    }

    [LibraryImport(SecurityFramework)]
    private static partial int SecKeychainFindGenericPassword(
        nint keychain, int serviceLength, byte[] service, int nameLength, byte[] name, out int length, out byte* content, out void* item);

    [LibraryImport(SecurityFramework)]
    private static partial int SecKeychainAddGenericPassword(
        nint keychain, int serviceLength, byte[] service, int nameLength, byte[] name, int length, byte[] content, void** item);

    [LibraryImport(SecurityFramework)]
    private static partial int SecKeychainItemDelete(void* item);

    [LibraryImport(SecurityFramework)]
    private static partial int SecKeychainItemFreeContent(void* attributes, void* content);

    [LibraryImport(Foundation)]
    private static partial void CFRelease(void* thing);
}
