namespace Ostrevan.Client.Tools.Gallery;

/// <summary>What scripts have filled, for people to compare.</summary>
static class TestsDebug
{
    public static string Debug(int[] numbers) => $"{{{string.Join(", ", numbers)}}}";
    public static string Debug(Attack attack) => $"{{Power: {attack.Power}, Cooldown: {attack.Cooldown}}}";

    public static string Debug(Enemy enemy) => $"  Health: {enemy.Health}\n  Flying: {enemy.Flying}\n"
        + Lines("  Attacks", enemy.Attacks, static attack => $"    {attack.Key}: {Debug(attack.Value)},");

    public static string Debug(BuiltInTypesObject read) => $"""
        Built-in types test object:
        MyBool: {read.MyBool}
        MyInt: {read.MyInt}
        MyFloat: {read.MyFloat}
        MyString: {read.MyString}
        MyByte: {read.MyByte}
        MyDecimal: {read.MyDecimal}
        MyIntArray: {Debug(read.MyIntArray)}

        """ + Lines("MyDictionaryListArray", read.MyDictionaryListArray, static entry =>
            $"  Key: {entry.Key}, Values List: " + string.Concat(entry.Value.Select(static array => $"\n    Array: {Debug(array)},")));

    public static string Debug(EngineTypesObject read) => $"""
        Engine types test object:
        MyColor: {read.MyColor}
        MyColor32: {read.MyColor32}
        MyRect: {read.MyRect}
        MyVector2: {read.MyVector2}
        MyVector3: {read.MyVector3}
        MyVector4: {read.MyVector4}

        """ + Lines("MyVector3Array", read.MyVector3Array, static vector => $"  {vector}")
            + Lines("MyColorList", read.MyColorList, static color => $"  {color}")
            + Lines("MyRectDictionary", read.MyRectDictionary, static entry => $"  {entry.Key}: {entry.Value}");

    /// <summary>Nothing for what no script has filled.</summary>
    static string Lines<T>(string name, IEnumerable<T>? entries, Func<T, string> show) =>
        entries == null ? "" : $"{name}:\n{string.Concat(entries.Select(entry => show(entry) + "\n"))}";
}
