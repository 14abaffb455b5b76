namespace Ostrevan;

/// <summary>What a script hands to a function of the game. A missing argument is 0, false or an empty text.</summary>
readonly struct LuaArguments(LuaFunctionExecutionContext context)
{
    public LuaValue this[int index] => context.HasArgument(index) ? context.GetArgument(index) : LuaValue.Nil;

    public int Int(int index) => (int)Number(index);

    public float Float(int index) => (float)Number(index);

    public byte Byte(int index) => (byte)(int)Number(index);

    public bool Bool(int index) => this[index].ToBoolean();

    public string Text(int index)
    {
        var value = this[index];
        if (value.Type is LuaValueType.String or LuaValueType.Number) return value.ToString();
        return value.Type == LuaValueType.Nil ? "" : throw WrongType(index, "string");
    }

    public T? Object<T>(int index) where T : class => this[index].ToHostObject<T>();

    double Number(int index)
    {
        var value = this[index];
        if (value.TryRead<double>(out var number)) return number;
        return value.Type == LuaValueType.Nil ? 0 : throw WrongType(index, "number");
    }

    ArgumentException WrongType(int index, string expected) =>
        new($"Argument {index + 1} is a {this[index].TypeToString()} in place of a {expected}.");
}
