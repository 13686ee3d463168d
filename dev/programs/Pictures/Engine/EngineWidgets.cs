/*
 * Lays out the widgets on one page, each with a caption that names its state. The Add methods fill
 * the page from top to bottom through Place, while Hovered and Held prepare widgets for states
 * that need a player. Held only collects buttons in m_Held; Play presses them after the page is
 * complete, then gives the focus to m_Field. The picture therefore depends on this order: place,
 * wait, press, wait, focus.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Pictures;

/// <summary>Every widget in every state, on one sheet.</summary>
public sealed class EngineWidgets : Picture
{
    /// <summary>
    /// The buttons to press, filled by Held while the page is built and read once by Play.
    /// </summary>
    private readonly List<Pressable> m_Held = [];
    /// <summary>
    /// Null until AddInputs has run, which must come before Play sets the focus.
    /// </summary>
    private TextField? m_Field;

    public override int Width => 1920;

    public override int Height => 1080;

    public override void Play(Player player)
    {
        var sheet = Page.Open();
        AddMainButtons(sheet);
        AddButtons(sheet);
        AddChoices(sheet);
        AddInputs(sheet);
        AddGauges(sheet);
        AddLists(sheet);
        // Lets the page run before the buttons are asked for their places on the screen.
        player.Wait(0.1f);
        player.Step("hold buttons");
        // Each button gets a pointer of its own, numbered from 1, so that they are down at the
        // same time. No pointer is lifted again, which keeps them pressed until the picture is
        // taken.
        for (var i = 0; i < m_Held.Count; i++)
            Input.Send(new InputEvent(InputKind.PointerDown, Pointer: i + 1, Position: m_Held[i].ToScreen(Vector2.Zero)));
        player.Wait(0.6f);
        // Comes after the presses, so that this is the last change of focus made here.
        Focus.Set(m_Field);
        player.Wait(0.2f);
    }

    /// <summary>
    /// Four states of the same button at steps of 420, all with the same text so that only the
    /// state differs.
    /// </summary>
    private void AddMainButtons(Canvas sheet)
    {
        Place(sheet, 64, 40, new MainButton { Text = "NEXT" }, "main button");
        Place(sheet, 484, 40, Hovered(new MainButton { Text = "NEXT" }), "hovered");
        Place(sheet, 904, 40, Held(new MainButton { Text = "NEXT" }), "pressed");
        Place(sheet, 1324, 40, new MainButton { Text = "NEXT", Locked = true }, "locked");
    }

    private void AddButtons(Canvas sheet)
    {
        Place(sheet, 64, 200, new Button { Text = "GARAGE", Icon = Icons.Garage }, "button");
        Place(sheet, 324, 200, Hovered(new Button { Text = "GARAGE", Icon = Icons.Garage }), "hovered");
        Place(sheet, 584, 200, Held(new Button { Text = "GARAGE", Icon = Icons.Garage }), "pressed");
        Place(sheet, 844, 200, new Button { Text = "GARAGE", Icon = Icons.Garage, Usable = false }, "disabled");
        Place(sheet, 1104, 202, new IconButton { Icon = Icons.Friends, HasNews = true }, "icon, news");
        Place(sheet, 1230, 202, Hovered(new IconButton { Icon = Icons.Friends }), "hovered");
        // Goes through Held like the pressed buttons, so it too is under a pointer in the picture.
        Place(sheet, 1356, 202, Held(new IconButton { Icon = Icons.Horn }), "live");
        Place(sheet, 1482, 202, new IconButton { Icon = Icons.Settings, Usable = false }, "disabled");
        Place(sheet, 1610, 224, new Keycap { Text = "Esc" }, "keycap");
    }

    private static void AddChoices(Canvas sheet)
    {
        // These two are kept in variables because Init, which sets their state, has to be called
        // on them before they are placed.
        var (on, off) = (new SwitchToggle(), new SwitchToggle());
        on.Init(true);
        off.Init(false);
        Place(sheet, 1704, 202, on, "on");
        Place(sheet, 1804, 202, off, "off");
        Place(sheet, 64, 340, new TabButton { Text = "Upgrade", Selected = true }, "tab, selected");
        Place(sheet, 264, 340, new TabButton { Text = "Paint" }, "other");
        Place(sheet, 464, 340, new TabButton { Text = "Skins", HasNews = true }, "news");
        Place(sheet, 704, 342, new Choice { Options = ["Auto", "Manual"], Selected = 1 }, "choice");
        Place(sheet, 1084, 326, new Choice
        {
            Size = new Vector2(420, 100), Options = ["Tilt", "Buttons", "Stick"], OptionIcons = [Icons.Tilt, Icons.Keys, Icons.Stick],
        }, "choice with signs");
        Place(sheet, 1544, 342, new Slider { Size = new Vector2(300, 68), Value = 0.62f }, "slider");
    }

    private void AddInputs(Canvas sheet)
    {
        // Kept in the field so that Play can focus it. Its neighbour stays empty and shows the
        // hint.
        m_Field = new TextField { Text = "Mira 27" };
        Place(sheet, 64, 484, m_Field, "text field, typing");
        Place(sheet, 584, 484, new TextField { Hint = "Your name" }, "empty");
        // The slider is 280 wide and 20 from the right edge, so it fits into the 320 that the row
        // keeps free of its text.
        Place(sheet, 1104, 476, Hovered(new ListRow
        {
            Size = new Vector2(740, 92), Text = "Music", Icon = Icons.Music, RoomAtRight = 320,
            Children = [new Slider { Dock = Anchor.Right, X = -20, Size = new Vector2(280, 68), Value = 0.4f }],
        }), "list row, focused");
    }

    private static void AddGauges(Canvas sheet)
    {
        Place(sheet, 300, 618, new Ring { Value = 0.7f }, "");
        Place(sheet, 64, 660, new ProgressBar { Size = new Vector2(200, 10), Value = 0.71f, Next = 0.77f }, "owned, next");
        Place(sheet, 424, 634, new NumberLabel { Value = 148250, Size = new Vector2(260, 60) }, "number");
        // The digits to group stand between colour tags, whose codes contain digits as well.
        Place(sheet, 724, 634, new Label
        {
            Text = "Won <color=#FFC20B>12480</color> in <color=#14E465>3</color> races", GroupsDigits = true, Size = new Vector2(400, 60),
        }, "rich text");
        Place(sheet, 1164, 634, new Label
        {
            Text = "+240", Size = new Vector2(160, 60), Color = Palette.Gold, FontSize = 64, Weight = FontWeight.ExtraBold,
            Leans = true, Outline = 5,
        }, "outlined");
        // The negative width makes the label 32 narrower than the plate, 412 instead of 444, and
        // the text is too long for that at full size.
        Place(sheet, 1400, 620, new Plate
        {
            Size = new Vector2(444, 84), IsGlass = true,
            Children = [new Label { Anchor = Anchor.Fill, Text = "A long text shrinks until it fits into its place", Size = new Vector2(-32, 0) }],
        }, "glass");
    }

    private static void AddLists(Canvas sheet)
    {
        // At 60 a row, only about four of the 500 rows fit into the height of 230. ShowCell gets a
        // cell made by CreateCell, so its cast must match the type created there. Indices start at
        // 0 and the shown numbers at 1.
        var list = new RecycledList
        {
            Size = new Vector2(420, 230), Step = 60, Count = 500,
            CreateCell = () => new Label { Size = new Vector2(400, 60) },
            ShowCell = (cell, index) => ((Label)cell).Text = $"{index + 1}. of 500 racers",
        };
        Place(sheet, 64, 780, list, "recycled list");
        // Six plates in three columns make two rows. A step of 130 by 110 leaves 12 between plates
        // of 118 by 98.
        var order = new ReorderableList { Step = new Vector2(130, 110), Columns = 3 };
        foreach (var icon in (Icon[])[Icons.Speed, Icons.Wheel, Icons.Brake, Icons.Nitro, Icons.Throttle, Icons.Clock])
            order.AddItem(new Plate { Size = new Vector2(118, 98), Color = Palette.Key, Children = [new Image { Icon = icon, Size = new Vector2(56) }] });
        Place(sheet, 544, 780, order, "reorderable list");
        // Four pages of 300 need 1200, more than the width of 880. The element around the carousel
        // clips what sticks out.
        var carousel = new Carousel { Size = new Vector2(880, 230), PageWidth = 300 };
        foreach (var (icon, name) in new[] { (Icons.Road, "ENDLESS"), (Icons.Flag, "CHALLENGE"), (Icons.Ranks, "ONLINE"), (Icons.Friends, "FRIENDS") })
        {
            carousel.AddPage(new Plate
            {
                Size = new Vector2(270, 210), Color = Palette.Key, FrameColor = name == "CHALLENGE" ? Palette.Orange : Palette.Steel,
                Children =
                [
                    new Image { Icon = icon, Size = new Vector2(80), Y = 20 },
                    new Label { Text = name, Y = -60, Align = TextAlign.Center, Weight = FontWeight.Bold, FontSize = TextSize.Button },
                ],
            });
        }

        // Comes after the loop, because the page to go to has to exist.
        carousel.GoTo(1, 0);
        Place(sheet, 976, 780, new Element { Size = new Vector2(880, 230), Clips = true, Children = [carousel] }, "carousel");
    }

    /// <summary>
    /// Takes y downwards from the top and negates it for the page. The widget's size must be set
    /// before the call, since both its frame and the caption's place come from it: a slider at 342
    /// with a height of 68 has its caption at 342 + 68 + 8 = 418.
    /// </summary>
    private static void Place(Canvas sheet, float x, float y, Element widget, string caption)
    {
        sheet.Add(new Element { Dock = Anchor.TopLeft, Position = new Vector2(x, -y), Size = widget.Size, Children = [widget] });
        sheet.Add(new Label
        {
            Dock = Anchor.TopLeft, Position = new Vector2(x, -y - widget.Size.Y - 8), Size = new Vector2(0, 28), Text = caption,
            FontSize = TextSize.Label, Color = Palette.Ash,
        });
    }

    /// <summary>
    /// Calls the widget's own handler instead of sending a pointer, so several widgets can look
    /// hovered at once. Returns the widget for use inside a call of Place.
    /// </summary>
    private static T Hovered<T>(T widget) where T : Pressable
    {
        widget.OnHovered(true);
        return widget;
    }

    /// <summary>
    /// Only notes the widget. The press needs a place on the screen, which the widget doesn't have
    /// before it is on the page.
    /// </summary>
    private T Held<T>(T widget) where T : Pressable
    {
        m_Held.Add(widget);
        return widget;
    }
}
