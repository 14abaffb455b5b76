namespace Ostrevan.Client;

/// <summary>Asks somebody whose code the player knows.</summary>
public abstract class InviteMenu : VyrnMenu
{
    public VyrnInputField NameCodeField { get; } = AccountForm.Field("[NAMECODE_HINT]", InputContent.Any);

    string NameCode => NameCodeField.Text.Trim().ToUpperInvariant();

    protected static SceneObject Build(InviteMenu menu, string title, string about)
    {
        var field = menu.NameCodeField;
        var invite = Kit.CallToAction("[INVITE_HEADER]", menu.ButtonInvite);
        // All codes are written in capitals.
        AccountForm.Bind(() => Refresh(field.Text.ToUpperInvariant()), () => Refresh(menu.NameCode), invite, field);
        Refresh("");
        menu.InitialSelection = field.Rectangle;
        return Kit.Popup(
            title, menu, Kit.Spokesman("Bard", Kit.Text(about, color: Palette.Ink, bold: true)), field.Object, Kit.Row(invite));

        void Refresh(string code)
        {
            field.SetTextWithoutNotify(code);
            invite.Interactable = menu.NameCode != "";
        }
    }

    /// <summary>Who comes here wants to write.</summary>
    public override void OnEnter()
    {
        BeginWriting(NameCodeField);
        base.OnEnter();
    }

    public void ButtonInvite() => Invite(NameCode);

    protected abstract void Invite(string nameCode);

    protected void WriteOn() => BeginWriting(NameCodeField);
}
