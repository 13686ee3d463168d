// From linear light to screen colors: Hill's fit of a filmic curve.
vec3 filmic(vec3 c)
{
    c = vec3(dot(c, vec3(0.59719, 0.35458, 0.04823)), dot(c, vec3(0.07600, 0.90834, 0.01566)), dot(c, vec3(0.02840, 0.13383, 0.83777)));
    c = (c * (c + 0.0245786) - 0.000090537) / (c * (0.983729 * c + 0.4329510) + 0.238081);
    return clamp(vec3(dot(c, vec3(1.60475, -0.53108, -0.07367)), dot(c, vec3(-0.10208, 1.10813, -0.00605)), dot(c, vec3(-0.00327, -0.07276, 1.07602))), 0.0, 1.0);
}

uniform vec4 Backdrop;  // strength at the upper edge, the share down to which it reaches, then the same for the lower edge
uniform vec3 Ink;

/// Darkens the edges behind the interface's text.
vec3 darken(vec3 color, vec2 at)
{
    vec2 fade = clamp(vec2(1.0 - at.y, at.y) / Backdrop.yw, 0.0, 1.0);
    vec2 dark = Backdrop.xz * (1.0 - fade * fade * (3.0 - 2.0 * fade));
    return mix(Ink, color, (1.0 - dark.x) * (1.0 - dark.y));
}
