using System.Linq.Expressions;
using System.Reflection;

namespace Reltor;

/// <summary>Builds the code that writes and reads one member of an object.</summary>
sealed class PackedMember(MemberInfo member)
{
    readonly Type type = member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;

    public string Name => member.Name;

    /// <summary>The most common numbers go straight to the buffer.</summary>
    public Expression Write(Expression blob, Expression target) =>
        type == typeof(int) || type == typeof(long)
            ? Expression.Call(blob, nameof(Blob.PackPresent), null, Get(target))
            : Expression.Call(ValuePacker(), nameof(Packer<>.WriteOptional), null, blob, Get(target));

    public Expression Read(Expression blob, Expression target) =>
        Expression.IfThenElse(
            Expression.Call(blob, nameof(Blob.UnpackBool), null),
            IsNeverNull() ? KeepDefault(target) : Set(target, Expression.Default(type)),
            Set(target, Expression.Call(ValuePacker(), nameof(Packer<>.ReadMember), null, blob, Get(target))));

    /// <summary>A member that is never null keeps what the constructor gave it when its value is absent.</summary>
    Expression KeepDefault(Expression target)
    {
        var message = Expression.Constant($"{member.DeclaringType}.{Name} is missing");
        var error = Expression.New(typeof(BlobException).GetConstructor([typeof(string)])!, message);
        return Expression.IfThen(Expression.Equal(Get(target), Expression.Constant(null)), Expression.Throw(error));
    }

    Expression ValuePacker() => Expression.Constant(Packer.For(type), typeof(Packer<>).MakeGenericType(type));

    bool IsNeverNull()
    {
        if (type.IsValueType) return false;
        var context = new NullabilityInfoContext();
        var nullability = member is FieldInfo field ? context.Create(field) : context.Create((PropertyInfo)member);
        return nullability.ReadState == NullabilityState.NotNull;
    }

    Expression Get(Expression target) => member is FieldInfo field
        ? Expression.Field(target, field)
        : Expression.Call(target, Accessor(property => property.GetMethod));

    Expression Set(Expression target, Expression value) => member is FieldInfo field
        ? Expression.Assign(Expression.Field(target, field), value)
        : Expression.Call(target, Accessor(property => property.SetMethod), value);

    /// <summary>An override may declare only one accessor, and a private one shows only on the class that declares it.
    /// </summary>
    MethodInfo Accessor(Func<PropertyInfo, MethodInfo?> accessor)
    {
        const BindingFlags Own =
            BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        for (var owner = member.DeclaringType; owner != null; owner = owner.BaseType)
            if (owner.GetProperty(Name, Own) is { } property && accessor(property) is { } method) return method;
        throw new BlobException($"{member.DeclaringType}.{Name} cannot be both read and set");
    }
}
