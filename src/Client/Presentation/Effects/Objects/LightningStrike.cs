namespace Ostrevan.Client;

/// <summary>Has lightning strike in the colour of a spell, for no longer than a flash lasts.</summary>
sealed class LightningStrike : SpellEffectModifier
{
    const float Seconds = 0.45f;

    TaskHandle striking;

    public required Lightning[] Bolts { get; init; }

    public override void ApplyModifiers(SOSpellEffectData spellEffectData)
    {
        var magic = Magic.Elements.ElementAtOrDefault((int)spellEffectData.PrimaryElement) ?? Magic.Bone;
        foreach (var bolt in Bolts) bolt.GetComponent<LineRenderer>()!.Color = magic.Bright;
        striking = Engine.Tasks.StartSingle(StrikeAsync(), striking, under: Object);
    }

    /// <summary>It may go back to its pool while it strikes.</summary>
    protected override void OnDisabled() => Switch(isOn: false);

    IEnumerator<Wait> StrikeAsync()
    {
        Switch(isOn: true);
        yield return Wait.Seconds(Seconds);
        Switch(isOn: false);
    }

    void Switch(bool isOn)
    {
        foreach (var bolt in Bolts) bolt.IsActivated = isOn;
    }
}
