namespace Vorax.Campaign;

/// <summary>
/// Kinds of entities that an objective speaks of. A report of the match counts when its class is exactly that of one of the
/// templates: a golden tracer is no tracer.
/// </summary>
public sealed class EntityClasses(IReadOnlyList<Template> templates)
{
    private readonly Lazy<List<Type?>> types = new(() => [.. templates.Select(TypeOf)]);

    public bool Contains(Type? type) => type is not null && types.Value.Contains(type);

    public bool Any<T>() => types.Value.Exists(static type => typeof(T).IsAssignableFrom(type));

    public bool All<T>() => types.Value.TrueForAll(static type => typeof(T).IsAssignableFrom(type));

    public bool AnyNamed(string name) => templates.Any(template => template.Name == name);

    private static Type? TypeOf(Template template) => template.Specimen.Get<PlayerEntity>()?.GetType();
}
