/*
 * Pairs a service's status with its dependency check's result, compared by value.
 */
using Vuro.ToolKit.Core.Engine;

namespace Vuro.ToolKit.Firebase;

public readonly record struct FirebaseState(ServiceStatus ServiceStatus, DependencyStatus DependencyStatus);
