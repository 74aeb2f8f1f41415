using System.Reflection;
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Velmorin.Client.Tests;

/// <summary>What an assembly's own classes know of each other. What is nested counts as its outermost class.</summary>
public static class CompiledCode
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly Dictionary<short, OpCode> opCodes = typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    /// <summary>Each class with all whose members its code names, extension methods too, and those in a call's <c>&lt;...&gt;</c>.</summary>
    public static Dictionary<Type, HashSet<Type>> UsesIn(Assembly assembly) => assembly.GetTypes().GroupBy(Outermost).ToDictionary(parts => parts.Key, parts => parts
        .SelectMany(part => (MethodBase[])[.. part.GetMethods(Own), .. part.GetConstructors(Own)])
        .SelectMany(NamedIn).Select(Outermost).Where(type => type.Assembly == assembly && type != parts.Key).ToHashSet());

    /// <summary>The source file of each class that has code. The debug symbols remember it.</summary>
    public static Dictionary<Type, string> FilesOf(Assembly assembly)
    {
        using var provider = MetadataReaderProvider.FromPortablePdbStream(File.OpenRead(Path.ChangeExtension(assembly.Location, "pdb")));
        var symbols = provider.GetMetadataReader();
        Dictionary<Type, string> files = [];
        foreach (var handle in symbols.MethodDebugInformation)
        {
            if (symbols.GetMethodDebugInformation(handle).Document is not { IsNil: false } file) continue;
            var method = assembly.ManifestModule.ResolveMethod(MetadataTokens.GetToken(handle.ToDefinitionHandle()))!;
            files[Outermost(method.DeclaringType!)] = symbols.GetString(symbols.GetDocument(file).Name).Replace('\\', '/');
        }
        return files;
    }

    static Type Outermost(Type type) => type.DeclaringType is { } outer ? Outermost(outer) : type.IsConstructedGenericType ? type.GetGenericTypeDefinition() : type;

    static IEnumerable<Type> NamedIn(MethodBase method)
    {
        var il = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (var at = 0; at < il.Length;)
        {
            var code = opCodes[il[at] == 0xFE ? (short)(0xFE00 | il[at + 1]) : il[at]];
            at += code.Size;
            if (code.OperandType is OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineType or OperandType.InlineTok)
            {
                var member = method.Module.ResolveMember(BitConverter.ToInt32(il, at), method.DeclaringType!.GetGenericArguments(),
                    method.IsGenericMethod ? method.GetGenericArguments() : null)!;
                yield return member as Type ?? member.DeclaringType!;
                if (member is MethodInfo { IsGenericMethod: true } call)
                    foreach (var argument in call.GetGenericArguments()) yield return argument;
            }
            at += code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(il, at),
                _ => 4,
            };
        }
    }
}
