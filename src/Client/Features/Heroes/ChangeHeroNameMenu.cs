namespace Ostrevan.Client;

/// <summary>Gives a hero another name.</summary>
public sealed class ChangeHeroNameMenu : VyrnMenu
{
    public const string Address = AssetAddressConstants.Menu_ChangeHeroName;

    public required VyrnInputField NameField { get; init; }
    public HeroResource? Hero { get; private set; }

    [Template(Address)]
    static SceneObject Build()
    {
        ChangeHeroNameMenu? menu = null;
        menu = new ChangeHeroNameMenu { NameField = (VyrnInputField)Kit.InputField("[NAME_YOUR_HERO_EMPTY]") };
        var okay = Kit.CallToAction("[OKAY]", menu.OnChangeNameButton);
        menu.NameField.SubmitBy(okay);
        menu.InitialSelection = menu.NameField.Rectangle;
        return Kit.Popup(AccountForm.Title("[CHANGE_HERO_NAME]"), menu,
            Kit.Text("[NAME_YOUR_HERO_DESC]", alignment: Anchor.MiddleCenter).Object, menu.NameField.Object,
            Kit.Row(okay));
    }

    public override void LoadData(MenuData? menuData)
    {
        Hero = menuData is InitData data ? NetMember!.GetHero(data.HeroResourceId) : NetMember!.GetActiveHero();
        NameField.CharacterLimit = GameVariables.Inst.HeroNameCharacterMax;
        NameField.SetTextWithoutNotify(Hero?.Name ?? "");
        base.LoadData(menuData);
    }

    /// <summary>Who comes here wants to write.</summary>
    public override void OnEnter()
    {
        BeginWriting(NameField);
        base.OnEnter();
    }

    public void OnChangeNameButton()
    {
        if (!InputBlocked && Hero is { ResourceId: var id })
            Ask((ClientRoom_Hero room) => room.Do_Rename(id, NameField.Text), _ => CloseMenu(), () => BeginWriting(NameField));
    }

    public sealed class InitData(long heroResourceId) : MenuData
    {
        public long HeroResourceId { get; } = heroResourceId;
    }
}
