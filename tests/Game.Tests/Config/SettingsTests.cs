using System.Reflection;
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>A setting that the packed table lacks counts as 0: what it prices would be free.</summary>
public class SettingsTests
{
    const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    static readonly Dictionary<short, OpCode> codes = typeof(OpCodes).GetFields().Select(static field => (OpCode)field.GetValue(null)!)
        .ToDictionary(static code => code.Value);

    [Fact]
    public void Settings_that_code_reads_by_number_exist()
    {
        var calls = new[] { typeof(JsCfgBase).Assembly, typeof(World).Assembly }.SelectMany(static program => program.GetTypes())
            .SelectMany(static type => type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own))).AsParallel().SelectMany(CallsIn).ToList();

        // Who hands his only parameter on to somebody who looks up a row, looks up a row.
        Dictionary<MethodBase, Type> readers = [];
        for (var known = -1; known < readers.Count;)
        {
            known = readers.Count;
            foreach (var call in calls)
                if (call.Given == null && TableOf(call.Called) is { } table) readers.TryAdd(call.By, table);
        }

        var rows = TestTables.Set.Tables.ToDictionary(static table => table.Record);
        var looked = calls.Where(call => call.Given != null && TableOf(call.Called) != null).ToList();
        var wrong = from call in looked
                    let table = rows[TableOf(call.Called)!]
                    where !table.Has(call.Given!.Value)
                    let near = table.Rows.OrderBy(row => Math.Abs((int)row[0] - call.Given!.Value)).Take(4).Select(static row => $"{row[0]} {row[1]}")
                    select $"{PlaceOf(call)}: {table.Name} has no row {call.Given}; next to it are {string.Join(", ", near)}";
        Assert.True(!wrong.Any(), string.Join('\n', wrong));
        Assert.True(looked.Count > 100, $"only {looked.Count} were found");

        Type? TableOf(MethodBase method) => readers.GetValueOrDefault(method) ?? method switch
        {
            MethodInfo { ReturnType: var row } when method.DeclaringType == typeof(CfgMgr) || method.Name == nameof(TableFile.Find) =>
                row.GetField("int_value") == null ? null : row,
            _ => null,
        };
    }

    /// <param name="At">How far into the caller's code.</param>
    /// <param name="Given">The number right before the call; null when it is the caller's only parameter.</param>
    sealed record Call(MethodBase By, int At, MethodBase Called, int? Given);

    static string PlaceOf(Call call)
    {
        using var symbols = MetadataReaderProvider.FromPortablePdbStream(File.OpenRead(Path.ChangeExtension(call.By.Module.FullyQualifiedName, ".pdb")));
        var reader = symbols.GetMetadataReader();
        var line = reader.GetMethodDebugInformation(MetadataTokens.MethodDefinitionHandle(call.By.MetadataToken)).GetSequencePoints()
            .Last(point => !point.IsHidden && point.Offset <= call.At);
        return $"{Path.GetFileName(reader.GetString(reader.GetDocument(line.Document).Name))}({line.StartLine},{line.StartColumn})";
    }

    static IEnumerable<Call> CallsIn(MethodBase method)
    {
        var code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        var takesOne = method.GetParameters() is [{ ParameterType: var type }] && (type == typeof(int) || type == typeof(uint) || type == typeof(Config));
        var (last, number) = (OpCodes.Nop, 0);
        for (var at = 0; at < code.Length;)
        {
            var operation = code[at] == 0xFE ? codes[(short)(0xFE00 | code[at + 1])] : codes[code[at]];
            at += operation.Size;
            if (operation == OpCodes.Call || operation == OpCodes.Callvirt)
            {
                var isNumber = last.Name!.StartsWith("ldc.i4", StringComparison.Ordinal);
                var isParameter = takesOne && last == (method.IsStatic ? OpCodes.Ldarg_0 : OpCodes.Ldarg_1);
                if ((isNumber || isParameter) && Resolve(method, BitConverter.ToInt32(code, at)) is { } called)
                    yield return new(method, at, called, isNumber ? number : null);
            }
            (last, number) = (operation, operation.OperandType switch
            {
                OperandType.InlineI => BitConverter.ToInt32(code, at),
                OperandType.ShortInlineI => (sbyte)code[at],
                _ => operation.Value - OpCodes.Ldc_I4_0.Value,      // ldc.i4.0 to ldc.i4.8
            });
            at += operation.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
        }
    }

    static MethodBase? Resolve(MethodBase method, int token) =>
        method.Module.ResolveMethod(token, method.DeclaringType!.IsGenericType ? method.DeclaringType.GetGenericArguments() : null,
            method.IsGenericMethod ? method.GetGenericArguments() : null);
}
