using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Vehicles.Driver;

namespace Duneshift.Game.Vehicles;

/// <summary>The driver's arms: created with the car, dressed by the race, and moved between wheel, lever and horn.</summary>
public sealed partial class GameCar
{
    /// <summary>The material slots for suit and gloves on the arms.</summary>
    private const int SuitSlot = 0;
    private const int GloveSlot = 1;

    public void SetCustomization(int suit, int glove)
    {
        if (Hands?.Renderer is not { } arms) return;
        Dress(SuitSlot, CustomizationType.Skins, suit);
        Dress(GloveSlot, CustomizationType.Gloves, glove);

        void Dress(int slot, CustomizationType type, int id)
        {
            var material = Character.Find(type, id, gear => gear.ContentMaterial != null)?.ContentMaterial;
            if (material == null || slot >= arms.Materials.Length) return;
            ResourceManager.Instance.ApplyRuntimeShader(material);
            arms.SetMaterial(slot, material);
        }
    }

    private void CreateArms()
    {
        if (HandsParent.Exists() && ResourceManager.Instance.GameResources.ArmsPrefab is { } template)
        {
            Hands = template.Copy(HandsParent).Get<Hands>();
            if (Hands == null) return;
            (Hands.Object.LocalPosition, Hands.Object.LocalRotation) = (default, Quaternion.Identity);
            (Hands.leftIkTarget, Hands.rightIkTarget) = (HandsLeftTarget, HandsRightTarget);
            (Hands.hintLeft, Hands.hintRight) = (HandsLeftElbowTarget, HandsRightElbowTarget);
        }
        else
        {
            Hands = Object.GetBelow<Hands>();
        }

        if (Hands == null) return;
        Hands.Car = this;
        Hands.Object.SetLayerBelow(Layers.DriverArms);
    }

    /// <summary>Small random movements, as nobody holds a steering wheel completely still.</summary>
    private IEnumerator<Wait?> ShakeSteeringWheel()
    {
        while (true)
        {
            // Creating a new wait for each shake would allocate during the whole race.
            var next = Clock.Now + Chance.Range(0.15f, 0.77f);
            while (Clock.Now < next) yield return null;
            mSteerWheelOffset = Chance.Range(-0.5f, 0.5f);
        }
    }

    /// <summary>Moves a hand's target to another place of the cockpit.</summary>
    private static IEnumerable<Wait?> MoveHand(SceneObject hand, SceneObject to, float speed, Ease ease = Ease.Linear)
    {
        hand.SetParent(to);
        var (position, rotation) = (hand.LocalPosition, hand.LocalRotation);
        for (var t = 0f; t < 1; t += Clock.Delta * speed)
        {
            var way = Easing.At(ease, t);
            hand.LocalPosition = Maths.Lerp(position, Vector3.Zero, way);
            hand.LocalRotation = Quaternion.Slerp(rotation, Quaternion.Identity, way);
            yield return null;
        }

        (hand.LocalPosition, hand.LocalRotation) = (default, Quaternion.Identity);
    }
}
