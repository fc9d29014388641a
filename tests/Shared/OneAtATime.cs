using Xunit.Sdk;
using Xunit.v3;

// The engine is one for the whole process, so tests take turns.
[assembly: Parallelization(Mode = ParallelMode.None)]
