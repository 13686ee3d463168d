/*
 * Holds the path data of the icons as shared objects, each created once when the class is
 * initialized. The texts use SVG path commands: capitals take absolute coordinates, small letters
 * take offsets from the current point, and y grows downwards. A bar splits a text in two. The part
 * after it includes bare lines without an area, which only a stroke can show, and an icon made of
 * those alone begins with the bar. Where an inner shape runs the opposite way round to the outline
 * about it, the winding counts cancel to 0 and leave a hole.
 */
namespace Duneshift.Engine.Interface;

/// <summary>The signs of the whole interface.</summary>
public static class Icons
{
    /// <summary>
    /// An arc that ends where it starts draws nothing, so each circle is two half arcs: from 12,2
    /// down by 20 and back. The circles of radius 10, 7.6 and 6.4 alternate in direction, so the
    /// count goes 1, 0, 1 from the rim inwards, and the two slanted strokes bring it back to 0.
    /// </summary>
    public static readonly Icon Coin = new(
        "M12,2a10,10,0,1,0,0,20a10,10,0,1,0,0-20zM12,4.4a7.6,7.6,0,1,1,0,15.2a7.6,7.6,0,1,1,0-15.2zM12,5.6a6.4,6.4,0,1,0,0,12.8" +
        "a6.4,6.4,0,1,0,0-12.8zM10,8.5h2.1l-1.9,7H8.1zM13.8,8.5h2.1l-1.9,7h-2.1z");

    /// <summary>
    /// The facets are separate closed shapes. The upper ones end at y 8.3 and the lower ones start
    /// at 9.8, which leaves a gap of 1.5 between them.
    /// </summary>
    public static readonly Icon Diamond = new(
        "M6.8,3h3.7L7.8,8.3H2.6zM17.2,3h-3.7l2.7,5.3h5.2zM12,3.5l2.5,4.8h-5zM2.6,9.8h5.2l3.1,10.4zM21.4,9.8h-5.2L13.1,20.2zM9.3" +
        ",9.8h5.4L12,19z");

    /// <summary>
    /// The text is split inside the number 6.4, so the pieces must join without a space. The cup
    /// reaches down to 9.5 + 5.5 = 15 and the stem starts at 14.6, so that they touch.
    /// </summary>
    public static readonly Icon Trophy = new(
        "M6.5,2.8h11V9.5a5.5,5.5,0,0,1-11,0zM10.8,14.6h2.4v3.2h-2.4zM8,18.6h8a1,1,0,0,1,1,1V21.6H7v-2a1,1,0,0,1,1-1z|M6,5H3.2V6" +
        ".4a4,4,0,0,0,3.6,4M18,5h2.8V6.4a4,4,0,0,1-3.6,4");

    public static readonly Icon Fuel = new(
        "M4.6,3h7.8A1.6,1.6,0,0,1,14,4.6V21.4H3V4.6A1.6,1.6,0,0,1,4.6,3zM5.4,5.4V10h6.2V5.4z|M14,12.6h1.2a1.7,1.7,0,0,1,1.7,1.7" +
        "v2.5a1.9,1.9,0,0,0,3.8,0V8.4L17.4,5.2");

    public static readonly Icon Lever = new(
        "M12,2a3.7,3.7,0,1,0,0,7.4A3.7,3.7,0,1,0,12,2zM11,10.2h2v3.4h-2zM8.6,14.4h6.8l3,6A1.1,1.1,0,0,1,17.4,22H6.6a1.1,1.1,0,0" +
        ",1-1-1.6z");

    /// <summary>
    /// The right post stops at the crossbar at y 12, while the other two run on to 19.5.
    /// </summary>
    public static readonly Icon Gate = new("|M5,4.5v15M12,4.5v15M19,4.5V12M5,12h14");

    public static readonly Icon Horn = new(
        "M2,7.2H3.8V12.4H2zM4.6,8.8H12.4C15.8,8.8,18.4,7,20.2,4.2H22V15.4H20.2C18.4,12.6,15.8,10.8,12.4,10.8H4.6z|M7.4,10.4V14." +
        "4a3.6,3.6,0,0,0,3.6,3.6h2.6a3.6,3.6,0,0,0,3.6-3.6v-1.2");

    public static readonly Icon Helmet = new(
        "M12,2.8C6.4,2.8,2.6,6.9,2.6,12.3V17.6a2.6,2.6,0,0,0,2.6,2.6H12.4l1.8-3.6h6a1.2,1.2,0,0,0,1.2-1.2V12.3C21.4,6.9,17.6,2.8,12" +
        ",2.8zM12.6,8.6h6.5a7.6,7.6,0,0,1,.5,4.6H12.6a2.3,2.3,0,0,1,0-4.6z");

    /// <summary>
    /// Four half circles of radius 1.35 form the fingertips, each 2.7 wide: 6.6 + 4 × 2.7 = 17.4,
    /// the x at which the edge of the hand continues.
    /// </summary>
    public static readonly Icon Glove = new(
        "M6.6,11.2V5.4a1.35,1.35,0,0,1,2.7,0V4a1.35,1.35,0,0,1,2.7,0V3.6a1.35,1.35,0,0,1,2.7,0V5a1.35,1.35,0,0,1,2.7,0V10.4l1.5-1.7" +
        "a1.5,1.5,0,0,1,2.4,1.8L17.4,16.8H8.6C7.2,15.6,6.6,13.8,6.6,11.2zM8.2,18.4h9.6V21.6H8.2z");

    public static readonly Icon Suit = new(
        "M8.4,2.4H9.8L12,5.2L14.2,2.4h1.4L20,4.8L22,13.6L18.6,14.4L17.6,10.6V21.6H12.9V8H11.1V21.6H6.4V10.6L5.4,14.4L2,13.6L4,4.8z");

    public static readonly Icon Pause = new(
        "M6.6,4h2.8a1,1,0,0,1,1,1V19a1,1,0,0,1-1,1H6.6a1,1,0,0,1-1-1V5a1,1,0,0,1,1-1zM14.6,4h2.8a1,1,0,0,1,1,1V19a1,1,0,0,1-1,1" +
        "H14.6a1,1,0,0,1-1-1V5a1,1,0,0,1,1-1z");

    /// <summary>
    /// The keyhole goes down, right and up, against the clockwise body, and so stays open.
    /// </summary>
    public static readonly Icon Lock = new(
        "M6,10.4h12a1.4,1.4,0,0,1,1.4,1.4v8.4A1.4,1.4,0,0,1,18,21.6H6a1.4,1.4,0,0,1-1.4-1.4V11.8A1.4,1.4,0,0,1,6,10.4zM11,14v4h" +
        "2V14z|M8,10V7.2a4,4,0,0,1,8,0V10");

    public static readonly Icon Garage = new(
        "M12,2.6L22,8V21H19V10.8H5V21H2V8zM6.6,12.6H17.4v2H6.6zM6.6,15.8H17.4v2H6.6zM6.6,19H17.4v2H6.6z");

    public static readonly Icon Shop = new(
        "M4.9,8.2H19.1L20.6,20A1.5,1.5,0,0,1,19.1,21.6H4.9A1.5,1.5,0,0,1,3.4,20zM9,11v1.4a3,3,0,0,0,6,0V11H13.2v1.2a1.2,1.2,0,0" +
        ",1-2.4,0V11z|M8.4,8V6.4a3.6,3.6,0,0,1,7.2,0V8");

    /// <summary>
    /// The rows are 6.2 apart, for the bars as for the marks: 5.8, 12, 18.2. The first two marks
    /// are ticks, the third is a dash.
    /// </summary>
    public static readonly Icon Mission = new(
        "M11,4.6H21.4V7H11zM11,10.8H21.4v2.4H11zM11,17H21.4v2.4H11z|M3,5.8L4.8,7.6L8,4M3,12L4.8,13.8L8,10.2M4,18.2h2.6");

    public static readonly Icon Friends = new(
        "M9,4a3.9,3.9,0,1,0,0,7.8A3.9,3.9,0,1,0,9,4zM2,20.4a7,7,0,0,1,14,0zM15.2,4.7a3.4,3.4,0,1,1,.2,6.5a5.6,5.6,0,0,0-.2-6.5z" +
        "M17.8,20.4a8.6,8.6,0,0,0-2.5-6.9A6,6,0,0,1,22,19.4v1z");

    public static readonly Icon Gift = new(
        "M2.6,7.8h8.2v4H2.6zM13.2,7.8h8.2v4H13.2zM4,13.4h6.8v8H4zM13.2,13.4H20v8H13.2z|M11.4,6.6C10.6,4,9,2.8,7.6,2.8a1.9,1.9,0" +
        ",0,0,0,3.8zM12.6,6.6C13.4,4,15,2.8,16.4,2.8a1.9,1.9,0,0,1,0,3.8z");

    /// <summary>
    /// The capital L goes to the point 8.2,12, the small l moves on by 7,7 to 15.2,19. The arrow to
    /// the right mirrors this about x 12: 24 - 15.2 = 8.8.
    /// </summary>
    public static readonly Icon Left = new("|M15.2,5L8.2,12l7,7");

    public static readonly Icon Right = new("|M8.8,5l7,7l-7,7");

    public static readonly Icon Up = new("|M5,15.2l7-7l7,7");

    public static readonly Icon Down = new("|M5,8.8l7,7l7-7");

    public static readonly Icon Back = new("|M20.4,12H4.4M10.8,5.6L4.4,12l6.4,6.4");

    public static readonly Icon Plus = new("|M12,5v14M5,12h14");

    public static readonly Icon Close = new("|M6,6l12,12M18,6L6,18");

    public static readonly Icon Check = new("|M4.6,12.6l5,5L19.6,7");

    /// <summary>
    /// The second arrow is the first moved right by 8.6. The tip of the first, at 14.2, ends short
    /// of the notch of the second, at 17.6.
    /// </summary>
    public static readonly Icon Forward = new("M3.4,4h5.2l5.6,8l-5.6,8H3.4L9,12zM12,4h5.2l5.6,8l-5.6,8H12l5.6-8z");

    public static readonly Icon Sun = new(
        "M12,7.4a4.6,4.6,0,1,0,0,9.2a4.6,4.6,0,1,0,0-9.2z|M12,2.6v1.6M12,19.8v1.6M2.6,12h1.6M19.8,12h1.6M5.4,5.4l1.1,1.1M17.5,1" +
        "7.5l1.1,1.1M5.4,18.6l1.1-1.1M17.5,6.5l1.1-1.1");

    public static readonly Icon Cloud = new("M6.8,19.4a5,5,0,0,1-.5-9.9A6.3,6.3,0,0,1,18.4,11a4.3,4.3,0,0,1-.8,8.4z");

    /// <summary>
    /// The same cloud outline is repeated in the icons for snow and storm, so a change to its shape
    /// has to be made in all three.
    /// </summary>
    public static readonly Icon Rain = new(
        "M6.8,14.6a4.6,4.6,0,0,1-.5-9.1A6,6,0,0,1,18,6.8a3.95,3.95,0,0,1-.7,7.8z|M8.2,17.6L7.2,21M12.7,17.6l-1,3.4M17.2,17.6l-1" +
        ",3.4");

    public static readonly Icon Snow = new(
        "M6.8,14.6a4.6,4.6,0,0,1-.5-9.1A6,6,0,0,1,18,6.8a3.95,3.95,0,0,1-.7,7.8zM7.6,16.8a1.3,1.3,0,1,0,0,2.6a1.3,1.3,0,1,0,0-2" +
        ".6zM12,19a1.3,1.3,0,1,0,0,2.6A1.3,1.3,0,1,0,12,19zM16.4,16.8a1.3,1.3,0,1,0,0,2.6a1.3,1.3,0,1,0,0-2.6z");

    public static readonly Icon Fog = new(
        "M6.8,13a4.4,4.4,0,0,1-.5-8.7A6,6,0,0,1,18,5.4A3.85,3.85,0,0,1,17.3,13z|M4,16.8H17M8,20.6H20");

    public static readonly Icon Storm = new(
        "M6.8,14.6a4.6,4.6,0,0,1-.5-9.1A6,6,0,0,1,18,6.8a3.95,3.95,0,0,1-.7,7.8zM12,15.8h3.6L13.4,18.4h2.4L10.8,23l1.3-3.4H9.6z");

    /// <summary>
    /// The inner arc has to span about 15.6, more than twice its radius of 7.4. SVG enlarges a
    /// radius that can't reach, here to about 7.8, which makes it a half circle.
    /// </summary>
    public static readonly Icon Night = new("M20.6,14.6A9,9,0,1,1,10.2,3A7.4,7.4,0,0,0,20.6,14.6z");

    public static readonly Icon Summer = new(
        "M5.2,14.6a6.8,6.8,0,0,1,13.6,0z|M2.8,18.2H21.2M7,21.6H17M12,2.8v1.8M4.2,6.6l1.2,1.2M19.8,6.6l-1.2,1.2");

    public static readonly Icon Autumn = new(
        "M20.8,3.2C10.4,3,4.4,7.2,4.4,13.4c0,1.2.2,2.2.6,3.1C8,12,11.4,9.4,15.4,8c-3.6,2.2-6.6,5.2-8.9,10.6c1.3,1,2.9,1.5,4.7,1" +
        ".4C17.6,19.8,21,13.6,20.8,3.2z|M5.4,18.2L3.8,21.4");

    /// <summary>
    /// Numbers may follow each other without a comma when a sign or a second point shows where the
    /// next begins: -3.3.9 is -3.3 and then .9.
    /// </summary>
    public static readonly Icon Winter = new(
        "|M12,2.8v18.4M4,7.4l16,9.2M4,16.6l16-9.2M9.6,4.4L12,6.8l2.4-2.4M9.6,19.6L12,17.2l2.4,2.4M4.2,11l3.3-.9L6.6,6.8M19.8,13" +
        "l-3.3.9l.9,3.3M4.2,13l3.3.9l-.9,3.3M19.8,11l-3.3-.9l.9-3.3");

    public static readonly Icon Nitro = new(
        "M13,1.8c.2,4.2,5.8,6.2,5.8,12A6.8,6.8,0,0,1,12,21.8a6.8,6.8,0,0,1-6.8-7.2c0-3,1.5-5,3-6.6c.3,1.7.9,2.8,1.8,3.5C9.9,7.9" +
        ",10.8,4.4,13,1.8zM12.3,12.6c-1.8,1.6-2.9,2.9-2.9,4.6a2.6,2.6,0,0,0,5.2,0C14.6,15.5,13.5,14.2,12.3,12.6z");

    /// <summary>
    /// The flags 1,1 send the arc the long way round, over the top. With 0 as the first flag it
    /// would be a flat bow only about 3 units high.
    /// </summary>
    public static readonly Icon Speed = new("M10.7,13.2L17,7.4l-4.2,7.7a1.6,1.6,0,0,1-2.1-1.9z|M5,19a9.6,9.6,0,1,1,14,0");

    public static readonly Icon Wheel = new(
        "M12,9.2a2.8,2.8,0,1,0,0,5.6a2.8,2.8,0,1,0,0-5.6z|M12,3a9,9,0,1,0,0,18a9,9,0,1,0,0-18zM3.4,10.6L9.6,11.6M20.6,10.6l-6.2" +
        ",1M12,14.4V20.6");

    public static readonly Icon Brake = new(
        "M12,8.8a3.2,3.2,0,1,0,0,6.4a3.2,3.2,0,1,0,0-6.4z|M12,5.2a6.8,6.8,0,1,0,0,13.6a6.8,6.8,0,1,0,0-13.6M4,5.4a10.4,10.4,0,0" +
        ",0,0,13.2M20,5.4a10.4,10.4,0,0,1,0,13.2");

    public static readonly Icon Throttle = new("M3,18.6L9.4,12L3,5.4h4.4L13.8,12l-6.4,6.6zM11,18.6L17.4,12L11,5.4h4.4L21.8,12l-6.4,6.6z");

    /// <summary>
    /// The dashes run against the outline and so are holes. They grow towards the bottom, from 1.6
    /// × 3.2 to 2.4 × 4.6, like the road itself.
    /// </summary>
    public static readonly Icon Road = new("M8.6,3h6.8L21,21H3zM11.2,5v3.2h1.6V5zM11,10.4v3.8h2v-3.8zM10.8,16.4V21h2.4V16.4z");

    public static readonly Icon Overtake = new(
        "M5,3.4H8.6A1,1,0,0,1,9.6,4.4V10a1,1,0,0,1-1,1H5A1,1,0,0,1,4,10V4.4A1,1,0,0,1,5,3.4z|M6.8,21V18.6c0-4.4,9.8-4,9.8-9V4M1" +
        "2.4,7.4L16.6,3.2L20.8,7.4");

    /// <summary>
    /// The second arrow is the first turned by half about 12,12, so each of its points is 24 minus
    /// the other: 7,2.4 becomes 17,21.6.
    /// </summary>
    public static readonly Icon OpposingLane = new("M7,2.4l4.4,5.8H8.4v13.4H5.6V8.2H2.6zM17,21.6l-4.4-5.8h3V2.4h2.8V15.8h3z");

    public static readonly Icon Video = new(
        "M4,4.4H20A2,2,0,0,1,22,6.4V17.6a2,2,0,0,1-2,2H4a2,2,0,0,1-2-2V6.4A2,2,0,0,1,4,4.4zM9.6,8v8l6.6-4z");

    public static readonly Icon Retry = new("M21,2.8V9.4H14.4z|M19,8.4A8.4,8.4,0,1,0,20.4,13");

    public static readonly Icon Star = new("M12,2.2l3,6.4l7,.9l-5.1,4.8l1.3,6.9L12,17.8L5.8,21.2l1.3-6.9L2,9.5l7-.9z");

    public static readonly Icon Music = new(
        "M7,14.6a3.2,3.2,0,1,0,0,6.4a3.2,3.2,0,1,0,0-6.4zM17.4,12.6a3.2,3.2,0,1,0,0,6.4a3.2,3.2,0,1,0,0-6.4z|M9.2,17.6V5.8L19.6" +
        ",3.4V15.6");

    public static readonly Icon Sound = new("M3,9h4.2L12.6,4.4V19.6L7.2,15H3z|M16,8.8a4.8,4.8,0,0,1,0,6.4M18.8,5.8a9,9,0,0,1,0,12.4");

    /// <summary>
    /// Three levels: the inner outline runs against the outer one and opens the glass, and the
    /// small slanted shape runs clockwise again, which fills it as a gleam.
    /// </summary>
    public static readonly Icon Mirror = new(
        "M4.6,8H19.4a2.6,2.6,0,0,1,2.5,3.2l-.9,4.4a3.2,3.2,0,0,1-3.1,2.4H6.1a3.2,3.2,0,0,1-3.1-2.4L2.1,11.2A2.6,2.6,0,0,1,4.6,8" +
        "zM5.2,10a.9,.9,0,0,0-.9,1.1l.8,3.9a1.2,1.2,0,0,0,1.2,1H17.7a1.2,1.2,0,0,0,1.2-1l.8-3.9A.9,.9,0,0,0,18.8,10zM10.6,11.6h" +
        "2.2l-1.1,2.8H9.5z|M12,3.4V7");

    public static readonly Icon Flag = new("M5.6,4C10,1.8,13.6,6.2,19.6,4V13.6C13.6,15.8,10,11.4,5.6,13.6z|M5.6,3V21.4");

    public static readonly Icon Globe = new("|M12,3a9,9,0,1,0,0,18a9,9,0,1,0,0-18M3.4,12h17.2M12,3c-5,5-5,13,0,18M12,3c5,5,5,13,0,18");

    public static readonly Icon Warn = new(
        "M12,2.6L22.4,20.8H1.6zM10.9,9.2L11.2,15h1.6l.3-5.8zM12,16.2a1.2,1.2,0,1,0,0,2.4a1.2,1.2,0,1,0,0-2.4z");

    /// <summary>
    /// The long edges rise by 4.4 over 16.4, a slope of 0.268 or 15 degrees. The inner outline runs
    /// the other way and leaves a frame.
    /// </summary>
    public static readonly Icon Tilt = new("M2.6,9.9L19,5.5L21.4,14.1L5,18.5zM5.1,11.3L6.4,16.1L18.9,12.7L17.6,7.9z");

    public static readonly Icon Keys = new("M10,4.6V19.4L2.2,12zM14,4.6V19.4L21.8,12z");

    public static readonly Icon Stick = new("M12,6.8a5.2,5.2,0,1,0,0,10.4a5.2,5.2,0,1,0,0-10.4z|M2.8,12H4.4M19.6,12h1.6");

    public static readonly Icon Settings = new(
        "M10,4.8L10.3,2.2L13.7,2.2L14,4.8L15.7,5.5L17.7,3.8L20.2,6.3L18.5,8.3L19.2,10L21.8,10.3L21.8,13.7L19.2,14L18.5,15.7L20." +
        "2,17.7L17.7,20.2L15.7,18.5L14,19.2L13.7,21.8L10.3,21.8L10,19.2L8.3,18.5L6.3,20.2L3.8,17.7L5.5,15.7L4.8,14L2.2,13.7L2.2" +
        ",10.3L4.8,10L5.5,8.3L3.8,6.3L6.3,3.8L8.3,5.5zM12,8.4a3.6,3.6,0,1,0,0,7.2a3.6,3.6,0,1,0,0-7.2z");

    public static readonly Icon Online = new(
        "M12,13.4a2.6,2.6,0,1,0,0,5.2a2.6,2.6,0,1,0,0-5.2z|M7.2,12.6a6.8,6.8,0,0,1,9.6,0M3.4,8.8a12.2,12.2,0,0,1,17.2,0");

    public static readonly Icon CarFromAbove = new(
        "M8,2.4h8a3,3,0,0,1,3,3v13.2a3,3,0,0,1-3,3H8a3,3,0,0,1-3-3V5.4a3,3,0,0,1,3-3zM7,8.4l1.3,3h7.4l1.3-3zM8.2,17.2L7.2,19.4h9.6l-1-2.2z");

    /// <summary>
    /// The five bars follow the lean of the pedal: each is 2.9 lower and 0.42 further left than the
    /// one before.
    /// </summary>
    public static readonly Icon GasPedal = new(
        "M9.4,1.6h7.4a1.5,1.5,0,0,1,1.5,1.7l-2.7,17.8a1.6,1.6,0,0,1-1.6,1.3H6.6a1.5,1.5,0,0,1-1.5-1.7L7.8,2.9A1.6,1.6,0" +
        ",0,1,9.4,1.6zM10.10,5.2h5.2l-.2,1.4h-5.2zM9.68,8.1h5.2l-.2,1.4h-5.2zM9.26,11.0h5.2l-.2,1.4h-5.2zM8.84,13.9h5.2" +
        "l-.2,1.4h-5.2zM8.42,16.8h5.2l-.2,1.4h-5.2z");
}
