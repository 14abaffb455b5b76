namespace Ostrevan.Client.Tools.Gallery;

/// <summary>Something of each plain type that a script can fill.</summary>
sealed class BuiltInTypesObject
{
    public bool MyBool { get; set; }
    public int MyInt { get; set; }
    public float MyFloat { get; set; }
    public string MyString { get; set; } = "";
    public byte MyByte { get; set; }
    public decimal MyDecimal { get; set; }
    public int[] MyIntArray { get; set; } = [];
    public Dictionary<string, List<int[]>>? MyDictionaryListArray { get; set; }
}
