namespace Ostrevan.Client;

/// <summary>A mail in the list: who has written, what about, and whether something is in it.</summary>
public sealed class MailListEntry : ItemRow<MailResource>
{
    const float Height = 104, PortraitSize = 72;

    readonly MailPortrait portrait = MailPortrait.Create(PortraitSize);
    readonly Label title = Kit.Text("", bold: true), sender = Kit.Note(""), sent = Kit.Note("");
    readonly Image gift = Kit.Icon("SA_MenuIcons[gift]", 44);

    public MailListEntry()
    {
        title.Wraps = false;
        sender.Wraps = false;
        sent.Wraps = false;
        var mark = Kit.Ornament("tab_on");
        EntryToggle = new VyrnToggle { Mark = mark, ValueChanged = OnSwitched };
        EntryToggle.Shown = ShowInk;
        var texts = Kit.Column(0, title, sender);
        texts.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var content = new SceneObject("Content", new RectTransform().Stretch(18, 6, 18, 6))
        {
            new HorizontalGroup { FillsAcross = false, Spacing = 16, ChildAlignment = Anchor.MiddleLeft }, portrait,
            texts.Growing(), gift, sent,
        };
        var row = Kit.Pressable("Mail", EntryToggle, "row", Kit.Stretched(mark), content);
        row.Add(this);
        ((RectTransform)row.Transform).SizeDelta = new System.Numerics.Vector2(0, Height);
    }

    public VyrnToggle EntryToggle { get; }
    public long MailResourceId => Item.ResourceId;
    public Action<long>? OnMailItemSelected { get; set; }
    public Func<Member?>? GetMember { get; set; }
    public Func<long, bool>? GetIsSelected { get; set; }

    protected override void Show(MailResource mail)
    {
        var member = GetMember?.Invoke();
        (title.Text, sender.Text) = (mail.LocalizeTitle(), mail.LocalizeSender(member));
        sent.Text = MailTexts.DescribeAge(mail, member);
        portrait.Show(mail);
        gift.Object.SetActive(mail.ResourceChanges != "");
        EntryToggle.SetIsOnWithoutNotify(GetIsSelected?.Invoke(mail.ResourceId) == true);
    }

    void OnSwitched(bool isOn)
    {
        if (isOn) OnMailItemSelected?.Invoke(MailResourceId);
    }

    void ShowInk(bool isOn) => (title.Color, sender.Color, sent.Color) = isOn
        ? (Palette.Ink, Palette.QuietInk, Palette.QuietInk) : (Palette.Cream, Palette.Quiet, Palette.Quiet);
}
