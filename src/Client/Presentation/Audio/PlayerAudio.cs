namespace Ostrevan.Client;

/// <summary>Heroes sound like their weapons.</summary>
public sealed class PlayerAudio : CharacterAudio
{
    static readonly string[] heroAnimationsWithAudio = ["Attack", "Spell", "SpellBuff"];

    static readonly Dictionary<WeaponGroupType, string> impacts = new()
    {
        [WeaponGroupType.Bow] = "Ranged", [WeaponGroupType.Crossbow] = "Ranged", [WeaponGroupType.Dual] = "Dagger",
        [WeaponGroupType.Sword] = "Blade", [WeaponGroupType.Heavy] = "Heavy", [WeaponGroupType.Pole] = "Polearm",
        [WeaponGroupType.Staff] = "None", [WeaponGroupType.Hand] = "None",
        [WeaponGroupType.Wand] = "None",
    };

    WeaponGroupType? weapon;

    protected override void OnStarted()
    {
        base.OnStarted();
        SetWeapon();
    }

    protected override void SetAudioState(string animationState)
    {
        SetWeapon();
        Post($"{(heroAnimationsWithAudio.Contains(animationState) ? "Hero" : FileBase)}_{animationState}", once: true);
    }

    /// <summary>Their steps are part of the other sounds.</summary>
    protected override void Foot(float foleyIntensity) { }

    void SetWeapon()
    {
        if (Controller == null) return;
        var group = Controller.ActiveWeaponGroupAnimator ?? WeaponGroupType.Common;
        if (group == weapon) return;
        weapon = group;
        Engine.Audio.SetSwitch("WeaponType", $"{group}", Object);
    }

    /// <summary>Who does not fight strikes at nothing, and whose weapon is still on its way strikes without one.</summary>
    void HitEvent()
    {
        if (Controller == null) return;
        SetWeapon();
        Post("Impact_" + impacts.GetValueOrDefault(weapon ?? WeaponGroupType.None, "None"));
    }
}
