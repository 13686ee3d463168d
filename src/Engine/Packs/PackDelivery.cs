using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Packs;

/// <summary>The download of a pack.</summary>
public sealed class PackDelivery
{
    private readonly CancellationTokenSource m_Stop = new();
    private readonly Task<Pack?> m_Work;

    internal PackDelivery(string name, PackPlace? place)
    {
        Name = name;
        m_Work = Task.Run(() => Work(place));
    }

    public string Name { get; }

    /// <summary>0 to 1.</summary>
    public float Progress { get; private set; }

    public bool Done => m_Work.IsCompleted;

    /// <summary>The loaded pack, or null until it is done or if it failed.</summary>
    public Pack? Pack => Done ? m_Work.Result.OrNone() : null;

    /// <summary>Cancels the delivery. The pack can be requested again.</summary>
    public void Cancel() => m_Stop.Cancel();

    /// <summary>Cancels the delivery and waits until nothing is written any more.</summary>
    internal void End()
    {
        Cancel();
        m_Work.Wait();
    }

    private async Task<Pack?> Work(PackPlace? place)
    {
        try
        {
            if (place == null) throw new PackException("there is no such pack");
            if (!PackLibrary.IsOnDevice(Name))
                await PackStore.Fetch(place, progress => Progress = progress, m_Stop.Token).ConfigureAwait(false);
            return PackLibrary.Load(Name);
        }
        catch (OperationCanceledException)
        {
            return null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or PackException)
        {
            Log.Warning($"The pack {Name} could not be delivered: {fault.Message}");
            return null;
        }
    }
}
