using Xunit.Sdk;
using Xunit.v3;

// One engine runs at a time, on one thread.
[assembly: Parallelization(Mode = ParallelMode.None)]
