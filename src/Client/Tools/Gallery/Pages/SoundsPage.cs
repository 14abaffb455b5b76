namespace Ostrevan.Client.Tools.Gallery;

/// <summary>What the game sounds like. The music stops when the page is left.</summary>
sealed class SoundsPage : Component
{
    static readonly (string Name, string Event)[] noises =
    [
        ("Break gems", "Gem_001_Break"), ("Strike", "Impact_Blade"), ("Cast", "Spell_Fire"), ("Your turn", "PlayerTurn"),
        ("Coins", "Reward_Crown"), ("Open a chest", "OpenCache"), ("Level up", "PlayerGainedLevel"), ("Boss", "BossAnnouncement_Start"),
        ("Fall", "Impact_Ground"), ("Dissolve", "enemyTransition"),
    ];

    static readonly string[] intensities = ["Heat_01", "Heat_02", "Heat_03"];

    public static SceneObject Build()
    {
        var page = new SoundsPage();
        var group = new ToggleGroup();
        var halves = Kit.Halves(
            Kit.Panel(
                Kit.Heading("Noises"), Kit.Divider(),
                new SceneObject("Noises", new RectTransform())
                {
                    new GridGroup { CellSize = new(250, 76), Spacing = new(14), ChildAlignment = Anchor.UpperCenter },
                    noises.Select(noise => (SceneObject)Kit.Button(noise.Name, () => page.Play(noise.Event))),
                },
                Kit.Row(
                    14,
                    [.. Enumerable.Range(0, 5)
                        .Select(count => (SceneObject)Kit.IconButton("SA_MenuIcons[star]", () => page.Play($"Cascade{count}")))]),
                Kit.Spacer()),
            Kit.Panel(
                Kit.Heading("Music"), Kit.Divider(),
                Kit.RadioButton("In the hub", group, on => page.Music(on, "MUS_Menu_Play")),
                Kit.RadioButton("In battle", group, on => page.Music(on, "MUS_Battle_Play")),
                Kit.RadioButton("Something large", group, on => page.Music(on, "MUS_Dragon_Play")),
                Kit.RadioButton("At the ball", group, on => page.Music(on, "MUS_Season_Play")),
                Kit.RadioButton("Won", group, on => page.Music(on, "MUS_Victory_Play")),
                Kit.RadioButton("Lost", group, on => page.Music(on, "MUS_Defeat_Play")),
                Kit.Note("The battle, from first blow to last:"),
                Kit.Slider(0, share => Engine.Audio.SetState("BattleHeat", intensities[(int)MathF.Round(share * 2)])),
                Kit.Note("Volume of the music:"),
                Kit.Slider(0.8f, volume => Engine.Audio.SetParameter("Volume_Music", volume)),
                Kit.Spacer()));
        halves.Add(group);
        halves.Add(page);
        return halves;
    }

    void Play(string noise) => Engine.Audio.Post(noise);

    void Music(bool isOn, string music)
    {
        if (isOn) Engine.Audio.Post(music, Object);
    }
}
