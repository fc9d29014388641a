using System.Reflection;
using Newtonsoft.Json.Serialization;

namespace Vuro.Engine;

/// <summary>
/// What both JSON forms know of a type. Values go through reflection: the accessors that the library would compile for each
/// member cost more, at start and in memory, than a few small files ever gain by them.
/// </summary>
internal abstract class PlainContracts : DefaultContractResolver
{
    protected override JsonContract CreateContract(Type type)
    {
        var contract = base.CreateContract(type);
        if (contract.DefaultCreator != null) contract.DefaultCreator = () => Activator.CreateInstance(contract.CreatedType, nonPublic: true)!;
        return contract;
    }

    protected override JsonObjectContract CreateObjectContract(Type type)
    {
        var contract = base.CreateObjectContract(type);
        JsonText.CallHooks(contract);
        return contract;
    }

    protected override IValueProvider CreateMemberValueProvider(MemberInfo member) => new ReflectionValueProvider(member);
}
