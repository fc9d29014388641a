namespace Vuro.ToolKit.Core.Configuration;

/// <summary>The types that a provider of remote values converts directly; all others come as JSON.</summary>
public static class SimpleTypes
{
    public static readonly Type
        BooleanType = typeof(bool),
        IntegerType = typeof(int),
        LongIntegerType = typeof(long),
        DoubleType = typeof(double),
        FloatType = typeof(float),
        StringType = typeof(string);
}
