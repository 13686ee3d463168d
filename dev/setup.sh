# Sourced by the commands: makes sure that all is there that the game needs, and knows how to build. macOS runs this with a bash
# of 2007.
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1

# Builds a project, and its content where one can watch it: build PROJECT CONFIGURATION
build() {
    local configuration output
    configuration=$(echo "$2" | tr '[:upper:]' '[:lower:]')
    output="artifacts/bin/$(basename "$1")/$configuration"
    [ -d "$output/packs" ] || echo "Building the game. The first time this takes a few minutes and needs the internet."
    dotnet build "$1" -c "$2" --nologo -v quiet -p:SkipPacks=true &&
        dotnet "artifacts/bin/Content/$configuration/Duneshift.Content.dll" "$output/packs"
}

stop() {
    echo "$1" >&2
    exit 1
}

# Older SDKs refuse to work here.
dotnet --version >/dev/null 2>&1 || stop "The .NET 10 SDK is missing. Get it from https://dotnet.microsoft.com/download/dotnet/10.0"
mkdir -p artifacts 2>/dev/null && [ -w artifacts ] ||
    stop "The game is built in its own folder, and $PWD is read-only. Copy it to a place of yours."

# Whether a library loads says more than the name of its package, which differs from system to system.
loads() { [ -z "$(LD_PRELOAD=$1 cat </dev/null 2>&1)" ]; }

if [ "$(uname)" = Linux ]; then
    libraries="" packages=""
    while read -r library package purpose; do
        loads "$library" || { libraries+=$'\n'"  $library for $purpose"; packages+="${packages:+, }$package"; }
    done <<'END'
libGL.so.1 libgl1 the graphics
libEGL.so.1 libegl1 the graphics
libasound.so.2 libasound2t64|libasound2 the sound
libXcursor.so.1 libxcursor1 the mouse
libXi.so.6 libxi6 the mouse and touch screens
libXrandr.so.2 libxrandr2 the full screen
libfontconfig.so.1 libfontconfig1 the texts
END
    if [ -n "$libraries" ] && command -v apt-get >/dev/null; then
        # Unlike install, satisfy can choose between the names that a package has in older and newer releases.
        [ "$(id -u)" = 0 ] || stop "Some system packages are missing. Please run:  sudo apt update && sudo apt satisfy '$packages'"
        echo "Installing $packages."
        apt-get update -qq
        DEBIAN_FRONTEND=noninteractive apt-get satisfy -qq -y "$packages" >/dev/null && libraries=""
    fi
    [ -z "$libraries" ] || stop "Some system libraries are missing. Please install what has them in your system:$libraries"
fi
