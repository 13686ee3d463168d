using System.Runtime.InteropServices;
using System.Text;

namespace Duneshift.Engine.Sounds;

/// <summary>Reads and writes WAV files with 16-bit samples at the mixer's rate, the only format in packs.</summary>
public static class SoundFile
{
    private const int HeaderLength = 44;

    public static byte[] Write(Sound sound)
    {
        var samples = MemoryMarshal.AsBytes<short>(sound.Samples);
        using var stream = new MemoryStream(HeaderLength + samples.Length);
        using var writer = new BinaryWriter(stream, Encoding.ASCII);
        writer.Write("RIFF"u8);
        writer.Write(HeaderLength - 8 + samples.Length);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)sound.Channels);
        writer.Write(Mixer.Rate);
        writer.Write(Mixer.Rate * sound.Channels * 2);
        writer.Write((short)(sound.Channels * 2));
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(samples.Length);
        writer.Write(samples);
        return stream.ToArray();
    }

    /// <summary>Skips unknown chunks, which some sound editors add.</summary>
    public static Sound Read(string name, byte[] file)
    {
        var bytes = file.AsSpan();
        if (bytes.Length < 12 || !bytes[..4].SequenceEqual("RIFF"u8) || !bytes[8..12].SequenceEqual("WAVE"u8))
            throw new InvalidDataException($"The sound {name} is not a WAV file.");
        var channels = 0;
        for (var at = 12; at + 8 <= bytes.Length;)
        {
            var length = MemoryMarshal.Read<int>(bytes[(at + 4)..]);
            if (length < 0 || length > bytes.Length - at - 8) break;
            var chunk = bytes.Slice(at + 8, length);
            if (bytes.Slice(at, 4).SequenceEqual("fmt "u8)) channels = ReadFormat(name, chunk);
            else if (bytes.Slice(at, 4).SequenceEqual("data"u8) && channels > 0)
                return new Sound(name, MemoryMarshal.Cast<byte, short>(chunk).ToArray(), channels);
            at += 8 + length + (length & 1);
        }

        throw new InvalidDataException($"The sound {name} is damaged.");
    }

    private static int ReadFormat(string name, ReadOnlySpan<byte> chunk)
    {
        if (chunk.Length >= 16 && MemoryMarshal.Read<short>(chunk) == 1 && MemoryMarshal.Read<int>(chunk[4..]) == Mixer.Rate
            && MemoryMarshal.Read<short>(chunk[14..]) == 16)
            return MemoryMarshal.Read<short>(chunk[2..]);
        throw new InvalidDataException($"The sound {name} must have 16-bit samples at {Mixer.Rate} Hz.");
    }
}
