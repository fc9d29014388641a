/*
 * Names a serializable dictionary whose keys and values are both strings.
 */
using Vuro.ToolKit.Core.Engine.Serialization;

namespace Vuro.ToolKit.Analytics.SelfHosted.Service.Models;

public sealed class EventInfoParamsDictionary : SerializableDictionaryBase<string, string>;
