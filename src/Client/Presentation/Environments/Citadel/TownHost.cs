using System.Numerics;
using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

/// <summary>The follower of the building that is looked at. Whoever stood on the doorstep comes to life and hops forward, and is back
/// there when the eye is far away again.</summary>
sealed class TownHost : Component
{
    const float Seconds = 0.9f, SizeFromAfar = 0.36f, SizeCloseBy = 0.56f;

    /// <summary>Until the doorstep has been painted with its follower.</summary>
    const float SecondsToStay = 2.5f;

    const float Aside = 0.35f, Forward = 0.45f;

    readonly Animator animator = new() { Controller = Engine.Current.Assets.Hold<AnimatorController>(AC_Battle_Hero) };
    TaskHandle walking;

    public required TownHouse House { get; init; }

    /// <summary>None when nobody is at home.</summary>
    public static TownHost? Call(TownHouse house)
    {
        if (house.Building is not { IsLivedIn: true, HasFollower: true }) return null;
        if (Engine.Current.Figures.Find("Figures/" + house.Role)?.Instantiate(house.Transform) is not { } figure) return null;
        var (host, doorstep) = (new TownHost { House = house }, house.Doorstep);
        figure.Transform.LocalPosition = doorstep;
        figure.Transform.LocalScale = new Vector3(SizeFromAfar);
        figure.Transform.LocalAngles = new Vector3(0, house.DoorstepTurn, 0);
        figure.Add(host.animator);
        figure.Add(ContactShadow.Create());
        foreach (var part in figure.GetComponentsInChildren<MeshRenderer>()) part.ThrowsShadow = false;
        figure.AddComponent(host);
        host.Step(doorstep + new Vector3(MathF.Sign(doorstep.X) * Aside, 0, -Forward), SizeCloseBy);
        return host;
    }

    /// <summary>The doorstep may have moved, as when the scaffold beside it has gone.</summary>
    public void GoHome()
    {
        Step(House.Doorstep, SizeFromAfar);
        Engine.Tweens.Start(Transform, Tweened.LocalAngles, new Vector3(0, House.DoorstepTurn, 0), Seconds);
        Object.Destroy(SecondsToStay);
    }

    void Step(Vector3 place, float size)
    {
        Engine.Tweens.Start(Transform, Tweened.LocalPosition, place, Seconds);
        Engine.Tweens.Start(Transform, Tweened.LocalScale, new Vector3(size), Seconds);
        animator.SetBool("Walking", true);
        walking = Engine.Tasks.StartSingle(StandStillAsync(), walking, under: Object);
    }

    IEnumerator<Wait> StandStillAsync()
    {
        yield return Wait.Seconds(Seconds);
        animator.SetBool("Walking", false);
    }
}
