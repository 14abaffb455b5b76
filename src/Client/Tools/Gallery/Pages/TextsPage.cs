namespace Ostrevan.Client.Tools.Gallery;

static class TextsPage
{
    public static SceneObject Build() => Kit.Halves(
        Kit.Parchment(
            Ink("The Toll Bridge", FontSizes.Heading, bold: true), Kit.Divider(),
            Ink(
                "A bridge that was free for ever has a gate since yesterday. Behind the shouting there is a troll "
                    + "who only wanted to be asked."),
            Ink("Мост, который всегда был свободен, со вчерашнего дня с воротами."),
            ToTheRight(Ink("جسر كان مفتوحًا دائمًا صار له باب منذ الأمس، وخلفه ترول لم يسأله أحد.")),
            Ink("一座一直自由通行的桥，从昨天起有了一道门。"),
            Kit.Spacer()),
        Kit.Panel(
            Kit.Heading("Markup"), Kit.Divider(),
            Kit.Text("<b>Bold</b>, <i>slanted</i>, <s>taken back</s>, <color=#8fe0a0>green</color> and <size=140%>loud</size>."),
            Kit.Text("Costs 12 <sprite=\"SA_ElementTypes\" name=\"ice\"> and 3 <sprite=\"SA_ElementTypes\" name=\"dark\">"),
            Kit.Text("A name far too long for the place that it has been given shrinks until it fits", bold: true).Object.Sized(height: 34),
            Reveal(),
            Kit.Spacer()));

    static SceneObject ToTheRight(SceneObject text)
    {
        text.GetComponent<Label>()!.Alignment = Anchor.MiddleRight;
        return text;
    }

    static SceneObject Ink(string text, float size = FontSizes.Body, bool bold = false) => Kit.Text(text, size, Palette.Ink, bold);

    static SceneObject Reveal()
    {
        var label = Kit.Text("Letter by letter, the villain explains himself.", color: Palette.Brass);
        label.Object.Add(new RevealLoop { Label = label });
        return label;
    }

    sealed class RevealLoop : Component
    {
        public required Label Label { get; init; }

        protected override void OnUpdate()
        {
            Label.FadeLength = 6;
            Label.ShownLetters = (float)(Engine.Clock.Time * 14 % (Label.LetterCount + 30));
        }
    }
}
