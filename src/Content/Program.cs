using Duneshift.Content.Building;

// Content OUTPUT [NAME...]: builds the packs into a folder, or only those whose names begin with one of the given.
if (args.Length == 0)
{
    Console.Error.WriteLine("Usage: Content OUTPUT [NAME...]");
    return 2;
}

var recipes = typeof(Program).Assembly.GetTypes()
    .Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IPackSource)))
    .SelectMany(type => ((IPackSource)Activator.CreateInstance(type)!).Recipes)
    .Where(recipe => args.Length == 1 || args.Skip(1).Any(name => recipe.Name.StartsWith(name, StringComparison.Ordinal)))
    .ToList();
var builder = new PackBuilder(Path.GetFullPath(args[0]));
return (args.Length == 1 ? builder.BuildAll(recipes) : builder.Build(recipes)) ? 0 : 1;
