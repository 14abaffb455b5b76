using System.Globalization;

namespace Ostrevan.Client;

/// <summary>A field for one of the kingdom's settings, which knows whether the player has written something else.</summary>
sealed class KingdomSettingField
{
    const float NumberWidth = 170;

    string filled = "";

    KingdomSettingField(InputField input, Action onChanged)
    {
        Input = input;
        input.ValueChanged = _ => onChanged();
    }

    public InputField Input { get; }

    /// <summary>Empty for a text that nobody has touched. One that looks like a tag from end to end is left for the server to refuse.
    /// </summary>
    public string ChangedText
    {
        get
        {
            var text = ChatMarkup.Clean(Input.Text);
            if (text == "") text = Input.Text;
            return text == filled ? "" : text;
        }
    }

    /// <summary>As <see cref="ChangedText"/>, for what may also say nothing.</summary>
    public string ChangedMessage => Input.Text == "" && filled != "" ? KingdomChanges.NoMessage : ChangedText;

    /// <summary>−1 for a number that nobody has touched.</summary>
    public int ChangedNumber => Input.Text == filled ? -1 : ReadNumber(Input.Text);

    public static KingdomSettingField OfText(int limit, Action onChanged)
    {
        var input = Kit.InputField();
        input.CharacterLimit = limit;
        return new(input, onChanged);
    }

    public static KingdomSettingField OfNumber(int most, Action onChanged)
    {
        var input = Kit.InputField();
        // What is too large becomes the largest, not its own first digits.
        (input.Content, input.CharacterLimit) = (InputContent.Number, 1 + most.ToString(CultureInfo.InvariantCulture).Length);
        input.Object.Sized(NumberWidth, flexible: 0);
        input.EditEnded = text => input.Text = Math.Min(ReadNumber(text), most).ToString(CultureInfo.InvariantCulture);
        return new(input, onChanged);
    }

    /// <summary>Less than nothing is nothing, and so is an empty field.</summary>
    static int ReadNumber(string text) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? Math.Max(0, number) : 0;

    /// <param name="keepsTouched">What the player has written stays.</param>
    public void Fill(string text, bool keepsTouched)
    {
        var isKept = keepsTouched && Input.Text != filled;
        filled = text;
        if (!isKept) Input.SetTextWithoutNotify(text);
    }

    public void Fill(int number, bool keepsTouched) => Fill(number.ToString(CultureInfo.InvariantCulture), keepsTouched);

    /// <summary>The field with its name above it, or before it.</summary>
    public SceneObject Under(string name) => Kit.Column(6, Kit.Note(name).Object, Input.Object);
    public SceneObject After(string name) => Kit.Row(14, Kit.Text(name).Object.Growing(), Input.Object).Tall(64);
}
