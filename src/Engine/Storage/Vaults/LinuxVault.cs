/*
 * Keeps each text in the desktop's key ring, found again by a single attribute that holds its key.
 * Secrets creates the vault only if IsPossible has found the libraries and a service that answers.
 * TryGet and Set wrap the key in a Table, pass its handle to libsecret together with the schema,
 * and free it on return. The library's objects cross over as bare pointers, so whatever a call
 * hands out must be released here by hand.
 */
using System.Runtime.InteropServices;

namespace Duneshift.Engine.Storage;

/// <summary>The key ring of a Linux desktop, reached through libsecret.</summary>
internal sealed unsafe partial class LinuxVault : ISecretVault
{
    private const string Secret = "libsecret-1.so.0";
    private const string Glib = "libglib-2.0.so.0";
    private const string Objects = "libgobject-2.0.so.0";
    private const string Attribute = "key";

    private const int OpenSession = 2;
    private const int Unlock = 4;

    private readonly nint m_Schema;

    /// <summary>The player is asked to unlock the key ring only once.</summary>
    private bool m_AskedToUnlock;

    public LinuxVault()
    {
        // The null value becomes a null pointer, which libsecret reads as attribute type 0, a
        // string. The schema thus declares one text attribute, the same name that TryGet and Set
        // fill in.
        using var types = new Table((Attribute, null));
        m_Schema = secret_schema_newv("duneshift", 0, types.Handle);
    }

    /// <summary>
    /// False without a session bus, where asking for the key ring would take long. Many desktops have the bus and the library, but
    /// no key ring.
    /// </summary>
    public static bool IsPossible =>
        Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS") is { Length: > 0 }
        && NativeLibrary.TryLoad(Secret, out _) && NativeLibrary.TryLoad(Glib, out _) && NativeLibrary.TryLoad(Objects, out _)
        && secret_service_get_sync(OpenSession, 0, 0) != 0;

    public bool TryGet(string key, out string? secret)
    {
        secret = null;
        using var attributes = new Table((Attribute, key));
        nint error = 0;
        // Only the first search may open the password prompt; later ones pass 0 and leave a locked
        // ring locked. The flag is set even if this search fails, so a player who dismisses the
        // prompt isn't asked at each further secret.
        var found = secret_password_searchv_sync(m_Schema, attributes.Handle, m_AskedToUnlock ? 0 : Unlock, 0, &error);
        m_AskedToUnlock = true;
        if (error != 0)
        {
            // The error belongs to the caller. It means that the ring gave no answer, which must
            // not look like a missing secret, hence false.
            g_error_free(error);
            return false;
        }

        // No error and no match: the secret doesn't exist, so the answer is true with a null text.
        if (found == 0) return true;
        // The first field of a GList is its data.
        var item = *(nint*)found;
        // The search returns the item without loading its text. For an item that is still locked
        // this yields 0, the text stays null and the method returns false: the secret exists but
        // can't be read now.
        var value = secret_retrievable_retrieve_secret_sync(item, 0, 0);
        if (value != 0)
        {
            // Copies the text into a managed string, so it has to come before the release of the
            // value that owns the memory.
            secret = Marshal.PtrToStringUTF8(secret_value_get_text(value));
            secret_value_unref(value);
        }

        // Freeing the list releases only its cells, so the item needs its own release. One is
        // enough, since without a flag for all matches the search returns at most one.
        g_object_unref(item);
        g_list_free(found);
        return secret != null;
    }

    public bool Set(string key, string? secret)
    {
        using var attributes = new Table((Attribute, key));
        // The null collection stands for the default one. Storing under the same attribute value
        // replaces the earlier text.
        if (secret != null) return secret_password_storev_sync(m_Schema, attributes.Handle, null, "Duneshift", secret, 0, 0) != 0;
        // The result is ignored because it is also 0 if nothing matched, and removing an absent
        // secret counts as success.
        secret_password_clearv_sync(m_Schema, attributes.Handle, 0, 0);
        return true;
    }

    [LibraryImport(Secret, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint secret_schema_newv(string name, int flags, nint attributeTypes);

    [LibraryImport(Secret)]
    private static partial nint secret_service_get_sync(int flags, nint cancellable, nint error);

    [LibraryImport(Secret)]
    private static partial nint secret_password_searchv_sync(nint schema, nint attributes, int flags, nint cancellable, nint* error);

    [LibraryImport(Secret)]
    private static partial nint secret_retrievable_retrieve_secret_sync(nint item, nint cancellable, nint error);

    [LibraryImport(Secret)]
    private static partial nint secret_value_get_text(nint value);

    [LibraryImport(Secret)]
    private static partial void secret_value_unref(nint value);

    [LibraryImport(Secret, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int secret_password_storev_sync(
        nint schema, nint attributes, string? collection, string label, string password, nint cancellable, nint error);

    [LibraryImport(Secret)]
    private static partial int secret_password_clearv_sync(nint schema, nint attributes, nint cancellable, nint error);

    [LibraryImport(Objects)]
    private static partial void g_object_unref(nint thing);

    [LibraryImport(Glib)]
    private static partial void g_list_free(nint list);

    [LibraryImport(Glib)]
    private static partial void g_error_free(nint error);

    [LibraryImport(Glib)]
    private static partial nint g_hash_table_new(nint hash, nint equal);

    [LibraryImport(Glib)]
    private static partial int g_hash_table_insert(nint table, nint key, nint value);

    [LibraryImport(Glib)]
    private static partial void g_hash_table_unref(nint table);

    /// <summary>A GHashTable with one entry, which the library wants for attributes.</summary>
    private sealed class Table : IDisposable
    {
        private static readonly nint m_Library = NativeLibrary.Load(Glib);

        private readonly nint m_Key;
        private readonly nint m_Value;

        public Table((string Key, string? Value) entry)
        {
            m_Key = Marshal.StringToCoTaskMemUTF8(entry.Key);
            m_Value = Marshal.StringToCoTaskMemUTF8(entry.Value);
            // The hash and equality functions must be native addresses that GLib can call, so they
            // are looked up in the library. They compare keys by their characters; by address, an
            // equal name elsewhere in memory wouldn't be found.
            Handle = g_hash_table_new(
                NativeLibrary.GetExport(m_Library, "g_str_hash"), NativeLibrary.GetExport(m_Library, "g_str_equal"));
            _ = g_hash_table_insert(Handle, m_Key, m_Value);
        }

        public nint Handle { get; }

        /// <summary>
        /// The table holds bare pointers to both strings and doesn't free them, so it goes first
        /// and they follow. Freeing a null value does nothing.
        /// </summary>
        public void Dispose()
        {
            g_hash_table_unref(Handle);
            Marshal.FreeCoTaskMem(m_Key);
            Marshal.FreeCoTaskMem(m_Value);
        }
    }
}
