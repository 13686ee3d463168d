/*
 * Lays out the challenge levels as a row of LadderSteps, 300 units apart, that scrolls sideways.
 * Refresh must run before ShowStep can reach a level, since it creates the steps and sets their
 * progress. Arrow keys go through Look to the neighbouring step, and a confirming key raises
 * Confirmed, whichever step is in view.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;
using Duneshift.Game.Race;

namespace Duneshift.Game.Progression;

/// <summary>All levels side by side. The player can scroll through them, but only play the next one.</summary>
public sealed class Ladder : ScrollView, IFocusable
{
    private readonly List<LadderStep> m_Steps = [];

    public Ladder()
    {
        (ScrollsAcross, ScrollsDown, Clips) = (true, false, false);
        Content.Anchor = Anchor.Center;
    }

    /// <summary>Raised when the player wants to play the next level.</summary>
    public event Action? Confirmed;

    public int Count => m_Steps.Count;

    bool IFocusable.TakesFocus => true;

    bool IFocusable.IsExpected => true;

    bool IFocusable.TakesFirstArrow => true;

    /// <summary>
    /// The offset at which the last step is reached: 20 steps give 19 * 300 = 5700, and an empty
    /// ladder gives 0.
    /// </summary>
    public override Vector2 MostOffset => new(Math.Max(0, Count - 1) * LadderStep.Step, 0);

    /// <summary>Creates the steps once the rewards are known, and marks the player's progress.</summary>
    public void Refresh(int playerLevel)
    {
        var rewards = OnlineServicePF.GetChallengeRewardsViewForUI();
        // A step needs both a level and its rewards, so the shorter list sets the limit. Existing
        // steps are kept with the rewards they were created with; later calls only add missing
        // ones.
        var count = Math.Min(GameManager.ChallengeModeLevelsData.Levels.Count, rewards.Count);
        while (Count < count)
        {
            var step = Content.Add(new LadderStep(Count, rewards[Count]));
            step.X = Count * LadderStep.Step;
            m_Steps.Add(step);
        }

        // With playerLevel 3, step 2 gets -1, step 3 gets 0 and step 4 gets 1.
        for (var i = 0; i < Count; i++) m_Steps[i].Place = Math.Sign(i - playerLevel);
    }

    public void ShowStep(int index, bool atOnce) =>
        ScrollTo(new Vector2(Math.Clamp(index, 0, Math.Max(0, Count - 1)) * LadderStep.Step, 0), atOnce ? 0 : 0.3f);

    void IFocusable.OnFocused(bool isFocused) { }

    bool IFocusable.OnInput(in InputEvent what)
    {
        if (what.Kind is not (InputKind.KeyDown or InputKind.KeyRepeat)) return false;
        switch (what.Key)
        {
            case Key.Left or Key.PadLeft:
                Look(-1);
                return true;
            case Key.Right or Key.PadRight:
                Look(1);
                return true;
            // A held key must not confirm again, so repeats fall through to the default and are
            // left unhandled.
            case Key.Enter or Key.Space or Key.PadSouth when what.Kind == InputKind.KeyDown:
                Confirmed?.Invoke();
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// Rounds because the offset can lie between two steps: 740 / 300 is about 2.5 and rounds to 2,
    /// so a step to the right goes to 3. ShowStep clamps at both ends.
    /// </summary>
    private void Look(int way) => ShowStep((int)MathF.Round(Offset.X / LadderStep.Step) + way, atOnce: false);
}
