using Xunit.Sdk;
using Xunit.v3;

// A process can only have one host at a time.
[assembly: Parallelization(Mode = ParallelMode.None)]
