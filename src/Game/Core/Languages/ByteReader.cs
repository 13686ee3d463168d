using System.Text;

namespace Duneshift.Game.Core.Languages;

/// <summary>Reads a language file: a key, an equals sign and the text on each line; "//" begins a comment.</summary>
public sealed class ByteReader(byte[] buffer)
{
    private int m_Offset;

    public bool CanRead => m_Offset < buffer.Length;

    /// <summary>The next line that isn't blank, or null at the end.</summary>
    public string? ReadLine()
    {
        while (CanRead && buffer[m_Offset] < ' ') m_Offset++;
        if (!CanRead) return null;
        var rest = buffer.AsSpan(m_Offset);
        var length = rest.IndexOfAny((byte)'\r', (byte)'\n');
        if (length < 0) length = rest.Length;
        m_Offset += length + 1;
        return Encoding.UTF8.GetString(rest[..length]);
    }

    /// <summary>All texts by key. If a key is repeated, the last one counts.</summary>
    public Dictionary<string, string> ReadDictionary()
    {
        var texts = new Dictionary<string, string>();
        while (ReadLine() is { } line)
        {
            if (line.StartsWith("//", StringComparison.Ordinal)) continue;
            var equals = line.IndexOf('=');
            if (equals < 0) throw new FormatException($"The line '{line}' has no equals sign.");
            texts[line[..equals].Trim()] = line[(equals + 1)..].Trim().Replace("\\n", "\n");
        }

        return texts;
    }
}
