using Duneshift.Engine.Controls;
using Duneshift.Engine.Rendering;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Hosting;

/// <summary>Gives memory back in moments in which the player doesn't notice the pause.</summary>
internal sealed class Housekeeping(FramePainter painter)
{
    /// <summary>Bytes by which the program has grown since it was last tidied.</summary>
    private const long GrowthWorthTidying = 15_000_000;

    private const float SecondsOfRest = 4;

    private Scene? m_LoadsFor;
    private Scene? m_TidiedFor;
    private double m_LastMoved;

    /// <summary>The program's size in bytes when it was last tidied.</summary>
    private long m_TidySize;

    /// <summary>Call it before each picture.</summary>
    public void BeginLoading()
    {
        if (m_LoadsFor == Scene.Current) return;
        m_LoadsFor = Scene.Current;
        SystemMemory.BeginLoading();
    }

    /// <summary>Call it after each picture, before the player sees it.</summary>
    /// <param name="hasDrawn">False if the window already showed everything.</param>
    public void Tidy(bool hasDrawn)
    {
        if (!painter.Rests) m_LastMoved = Clock.Real;
        if (hasDrawn) TidyAfterLoading();
        else TidyAtRest();
    }

    /// <summary>
    /// Loading leaves much garbage, also on the graphics card, but frames allocate too little to trigger a collection. So it is
    /// done here, when all shaders of a new scene are built but the player hasn't seen it yet.
    /// </summary>
    private void TidyAfterLoading()
    {
        if (m_TidiedFor == Scene.Current || !painter.HasPrepared) return;
        m_TidiedFor = Scene.Current;
        painter.ForgetOtherScenes();
        Tidy();
        Mixer.AwaitsPicture = false;
    }

    /// <summary>
    /// What is loaded later leaves garbage too, such as the cars of the garage. It waits until nothing moves in the room and the player
    /// rests, too: a list would stop for a moment while it scrolls.
    /// </summary>
    private void TidyAtRest()
    {
        if (Clock.Real - Math.Max(m_LastMoved, Input.LastUse) < SecondsOfRest) return;
        m_LastMoved = Clock.Real;
        if (Environment.WorkingSet - m_TidySize > GrowthWorthTidying) Tidy();
    }

    private void Tidy()
    {
        SoundDevice.PlayThrough(() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true));
        GC.WaitForPendingFinalizers();
        painter.FreeLeftovers();
        SystemMemory.EndLoading();
        m_TidySize = Environment.WorkingSet;
    }
}
