using Duneshift.Benchmarks;

// Benchmarks [--list | NAME...]: measures the game and prints the figures beside their goals.
var benchmarks = typeof(Benchmark).Assembly.GetTypes()
    .Where(type => type is { IsAbstract: false } && type.IsSubclassOf(typeof(Benchmark)))
    .Select(type => (Benchmark)Activator.CreateInstance(type)!)
    .OrderBy(benchmark => benchmark.Name, StringComparer.Ordinal)
    .ToList();
switch (args)
{
    case ["--list"]:
        foreach (var benchmark in benchmarks) Console.WriteLine(benchmark.Name);
        return 0;
    case ["--help-with", var helped, .. var rest]:
        benchmarks.First(benchmark => benchmark.Name == helped).Help(rest);
        return 0;
}

foreach (var name in args.Where(name => benchmarks.All(benchmark => benchmark.Name != name)))
{
    Console.Error.WriteLine($"There is no benchmark named {name}; --list shows all.");
    return 2;
}

var report = new Report();
foreach (var benchmark in benchmarks.Where(benchmark => args.Length == 0 || args.Contains(benchmark.Name))) benchmark.Run(report);
return 0;
