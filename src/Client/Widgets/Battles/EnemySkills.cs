namespace Ostrevan.Client;

/// <summary>What an enemy can do, for those who still choose what to wear against it: its talent first, then its spells.</summary>
public sealed class EnemySkills : VyrnBehaviour
{
    /// <summary>The talent, and as many spells as a hero has.</summary>
    const int MostSkills = 5;
    const float IconSize = 56, Gap = 8;

    readonly MonsterSpellSummary[] icons = [.. Enumerable.Range(0, MostSkills).Select(static _ => MonsterSpellSummary.Create(IconSize))];

    public static EnemySkills Create()
    {
        var skills = new EnemySkills();
        var row = Kit.Row(Gap, [.. skills.icons.Select(static icon => icon.Object)]).Sized(MostSkills * (IconSize + Gap), IconSize);
        row.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        row.Add(skills);
        skills.SetData(null);
        return skills;
    }

    /// <param name="enemy">As strong as it comes in its battle.</param>
    public void SetData(CharacterDataProgress? enemy)
    {
        foreach (var icon in icons) icon.Object.SetActive(false);
        if (enemy == null) return;
        var next = 0;
        if (!string.IsNullOrEmpty(enemy.MonsterAbilityFileBase))
            ShowNext().SetAbilityData(enemy.MonsterAbilityName, enemy.MonsterAbilityDescription,
                AssetAddressUtility.PassiveAbilityIcon(enemy.MonsterAbilityIconFileBase));
        foreach (var spell in enemy.Spells!.Where(static spell => spell.SpellData != null).Take(MostSkills - next))
            ShowNext().SetSpellData(spell, enemy.CurrentStats);

        MonsterSpellSummary ShowNext()
        {
            icons[next].Object.SetActive(true);
            return icons[next++];
        }
    }
}
