using System.Reflection;
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Runtime.CompilerServices;

namespace Ostrevan.Client.Tests.Core;

/// <summary>Tells from a compiled assembly and its debug information which source file uses which type or member of another.</summary>
sealed class SourceReferences : IDisposable
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public
        | BindingFlags.NonPublic;

    /// <summary>Of the debug information: the files of a type that has no code.</summary>
    static readonly Guid typeDocuments = new("932E74BC-DBA9-4478-8D46-0F32A7BAB3D3");

    static readonly Dictionary<short, OpCode> instructions = typeof(OpCodes).GetFields(BindingFlags.Public | BindingFlags.Static)
        .Select(static field => (OpCode)field.GetValue(null)!).ToDictionary(static code => code.Value);

    readonly Assembly assembly;
    readonly MetadataReaderProvider symbols;
    readonly MetadataReader reader;
    readonly Dictionary<Type, HashSet<string>> filesOfTypes = [];
    readonly Dictionary<int, string> filesOfFields = [];
    readonly Dictionary<int, string?> filesOfMethods = [];
    readonly HashSet<(string From, MemberInfo To)> uses = [];

    public SourceReferences(Assembly assembly)
    {
        this.assembly = assembly;
        symbols = MetadataReaderProvider.FromPortablePdbStream(File.OpenRead(Path.ChangeExtension(assembly.Location, ".pdb")));
        reader = symbols.GetMetadataReader();
    }

    /// <summary>Of a type that is written in several files, any may be meant; of a member it is known.</summary>
    public IEnumerable<(string From, string[] To, MemberInfo Used)> Read()
    {
        foreach (var type in assembly.GetTypes()) ReadType(type);
        return from use in uses
               let files = FilesOf(use.To)
               where files.Length > 0 && !files.Contains(use.From)
               select (use.From, files, use.To);
    }

    void ReadType(Type type)
    {
        var files = filesOfTypes[type] = [];
        foreach (var method in type.GetMembers(Own).OfType<MethodBase>())
            if (FindFile(method) is { } file) files.Add(file);
        foreach (var handle in reader.GetCustomDebugInformation(MetadataTokens.EntityHandle(type.MetadataToken)))
        {
            var extra = reader.GetCustomDebugInformation(handle);
            if (reader.GetGuid(extra.Kind) != typeDocuments) continue;
            for (var blob = reader.GetBlobReader(extra.Value); blob.RemainingBytes > 0;)
                files.Add(NameOf(MetadataTokens.DocumentHandle(blob.ReadCompressedInteger())));
        }
        // A nested one without code of its own stands where the outer one does.
        if (files.Count == 0 && type.DeclaringType is { } outer) files.UnionWith(filesOfTypes.GetValueOrDefault(outer, []));
        if (files.Count == 0) return;
        var home = files.Order(StringComparer.Ordinal).First();
        foreach (var method in type.GetMembers(Own).OfType<MethodBase>()) ReadMethod(type, method, home);
        if (files.Count > 1) return;
        foreach (var named in type.GetInterfaces().Append(type.BaseType)) Use(home, named);
        foreach (var field in type.GetFields(Own)) Use(filesOfFields.GetValueOrDefault(field.MetadataToken, home), field.FieldType);
    }

    void ReadMethod(Type type, MethodBase method, string home)
    {
        var file = FindFile(method) ?? home;
        foreach (var parameter in method.GetParameters()) Use(file, parameter.ParameterType);
        if (method is MethodInfo { ReturnType: var result }) Use(file, result);
        if (method.GetMethodBody() is not { } body) return;
        foreach (var local in body.LocalVariables) Use(file, local.LocalType);
        var points = PointsOf(method).ToArray();
        foreach (var (offset, code, token) in ReadTokens(body.GetILAsByteArray()!))
        {
            var place = points.LastOrDefault(point => point.Offset <= offset);
            var from = place.Document.IsNil ? file : NameOf(place.Document);
            var used = method.Module.ResolveMember(
                token, type.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : null)!;
            // A field belongs to the file that fills it.
            if ((code == OpCodes.Stsfld || code == OpCodes.Stfld) && method is ConstructorInfo && used.DeclaringType == type)
                filesOfFields.TryAdd(used.MetadataToken, from);
            Use(from, used);
        }
    }

    void Use(string from, MemberInfo? used)
    {
        // What an array can do is its elements'.
        if (used is MethodBase { DeclaringType: { IsArray: true } whole }) used = whole;
        while (used is Type { HasElementType: true } many) used = many.GetElementType();
        if (used is Type { IsGenericParameter: true } or null) return;
        foreach (var part in (used as Type ?? used.DeclaringType!).GetGenericArguments()) Use(from, part);
        foreach (var part in (used as MethodInfo)?.GetGenericArguments() ?? []) Use(from, part);
        // What the compiler has made belongs to the code that it was made from.
        if ((used as Type ?? used.DeclaringType!).Name.StartsWith('<')) return;
        if (used is Type { IsGenericType: true } made) used = made.GetGenericTypeDefinition();
        if (used.Module.Assembly == assembly) uses.Add((from, used));
    }

    string[] FilesOf(MemberInfo used) => used switch
    {
        FieldInfo when filesOfFields.TryGetValue(used.MetadataToken, out var file) => [file],
        MethodBase method when FindFile(method) is { } file => [file],
        Type type => [.. filesOfTypes[type]],
        { DeclaringType: { } type } => [.. filesOfTypes[type.IsGenericType ? type.GetGenericTypeDefinition() : type]],
        _ => [],
    };

    string? FindFile(MethodBase method)
    {
        if (filesOfMethods.TryGetValue(method.MetadataToken, out var file)) return file;
        // The code of an iterator is elsewhere.
        var code = method.GetCustomAttribute<StateMachineAttribute>()?.StateMachineType.GetMethod("MoveNext", Own) ?? method;
        return filesOfMethods[method.MetadataToken] = PointsOf(code).Select(point => NameOf(point.Document)).FirstOrDefault();
    }

    IEnumerable<SequencePoint> PointsOf(MethodBase method) =>
        reader.GetMethodDebugInformation(MetadataTokens.MethodDebugInformationHandle(method.MetadataToken & 0xFFFFFF))
            .GetSequencePoints().Where(static point => !point.IsHidden);

    string NameOf(DocumentHandle document) => reader.GetString(reader.GetDocument(document).Name).Replace('\\', '/');

    /// <summary>Each instruction that names a type or a member.</summary>
    public static IEnumerable<(int Offset, OpCode Code, int Token)> ReadTokens(byte[] code) => Read(
        code, OperandType.InlineField, OperandType.InlineMethod, OperandType.InlineTok, OperandType.InlineType);

    /// <summary>Each instruction that has an operand of these kinds.</summary>
    public static IEnumerable<(int Offset, OpCode Code, int Token)> Read(byte[] code, params OperandType[] kinds)
    {
        for (var i = 0; i < code.Length;)
        {
            var start = i;
            var instruction = instructions[code[i++] is 0xFE ? (short)(0xFE00 | code[i++]) : code[i - 1]];
            if (kinds.Contains(instruction.OperandType))
                yield return (start, instruction, BitConverter.ToInt32(code, i));
            i += instruction.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, i),
                _ => 4,
            };
        }
    }

    public void Dispose() => symbols.Dispose();
}
