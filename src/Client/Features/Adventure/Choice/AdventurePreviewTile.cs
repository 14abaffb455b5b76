using System.Numerics;
using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>An adventure before one sets out: what it is about, and what holds there.</summary>
public sealed class AdventurePreviewTile : VyrnBehaviour
{
    const float Height = 200, NarrowHeight = 232, ModifierSize = 52;

    readonly MetroTile tile = MetroTile.Create(width: 0, height: Height);
    readonly TWImage portrait = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
    readonly StatusEffectList modifiers = new() { ModificationParent = new RectTransform() };
    readonly AdventureNodeRequirementIcon energy = Rule("SA_Resources[adventuretoken]", "ENERGY"),
        repeatable = Rule("SA_MenuIcons[undo]", "REPEATABLE"), persistency = Rule("SA_Resources[remaininglife]", "WOUNDS"),
        potions = Rule("SA_Resources[potionhealth]", "POTIONS"), crystals = Rule("SA_Resources[essencefire]", "CRYSTALS");

    public AdventurePreviewTile()
    {
        tile.ShowPhotographs();
        tile.Button!.Navigation = NavigationMode.None;
        tile.TitleText!.Object.Parent!.Within(new(0.03f, 0.06f), new(0.7f, 0.7f));
        var rules = Kit.Row(10, energy.Object, repeatable.Object, persistency.Object, potions.Object, crystals.Object,
            new SceneObject("Modifiers", modifiers.ModificationParent!)
            {
                modifiers, new HorizontalGroup { FillsAcross = false, Spacing = 10 },
            }.Sized(height: ModifierSize));
        rules.Add(new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred });
        var face = new SceneObject("Character", new RectTransform()) { portrait, portrait.Image! }
            .Within(new(0.7f, 0.06f), new(0.98f, 0.98f));
        tile.Object.Add(face);
        tile.Object.Add(rules.Placed(Vector2.UnitY, new Vector2(20, -18)));
        tile.Object.Add(this);
        // There the description breaks into more lines.
        tile.Object.Add(new TableLayout(isNarrow => tile.Object.Sized(height: isNarrow ? NarrowHeight : Height)));
    }

    static AdventureNodeRequirementIcon Rule(string icon, string name)
    {
        var sign = AdventureNodeRequirementIcon.Create();
        sign.SetData(new(icon, $"[ADVENTURE_RULE_{name}]", $"[ADVENTURE_RULE_{name}_DESC]"));
        return sign;
    }

    public void SetData(AdventureData map, AdventureEventData adventure)
    {
        tile.SetBackgroundImage(adventure.BackgroundAddress ?? "");
        tile.SetText("[CHOOSE_DIFFICULTY]", adventure.Description);
        portrait.SetImageAddress(adventure.DisplayCharacterAddress);
        energy.Object.SetActive(adventure.MaxEventEnergy > 0);
        repeatable.Object.SetActive(adventure.Repeatable);
        persistency.Object.SetActive(map.PersistentHealth);
        potions.Object.SetActive(adventure.HealingPotions);
        crystals.Object.SetActive(adventure.MagicCrystals);
        modifiers.Initialize(map.BattleModifiers, null);
    }
}
