using Xunit.Sdk;
using Xunit.v3;

// One host lives in a process at a time.
[assembly: Parallelization(Mode = ParallelMode.None)]
