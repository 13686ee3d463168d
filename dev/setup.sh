# Sourced by the commands: makes sure that all is there that the game needs, and knows how to build. macOS runs this with a bash
# of 2007.
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1

# Builds a project, and its content where one can watch it: build PROJECT CONFIGURATION
build() {
    local configuration output
    configuration=$(echo "$2" | tr '[:upper:]' '[:lower:]')
    output="artifacts/bin/$(basename "$1")/$configuration"
    [ -d "$output/packs" ] || echo "Building the code. The first time this takes a minute, then comes the content."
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
    while read -r library package; do
        loads "$library" || { libraries+=" $library"; packages+=" $package"; }
    done <<'END'
libGL.so.1 libgl1
libEGL.so.1 libegl1
libasound.so.2 libasound2
libXcursor.so.1 libxcursor1
libXi.so.6 libxi6
libXrandr.so.2 libxrandr2
libfontconfig.so.1 libfontconfig1
END
    if [ -n "$libraries" ] && command -v apt-get >/dev/null; then
        [ "$(id -u)" = 0 ] && apt-get update -qq
        # Newer releases add an ending to some names.
        packages=$(for name in $packages; do apt-cache show "${name}t64" >/dev/null 2>&1 && echo "${name}t64" || echo "$name"; done | xargs)
        if [ "$(id -u)" = 0 ]; then
            echo "Installing $packages."
            DEBIAN_FRONTEND=noninteractive apt-get install -qq -y $packages >/dev/null && libraries=""
        else
            stop "Some system packages are missing. Please run:  sudo apt install $packages"
        fi
    fi
    [ -z "$libraries" ] || stop "Some system libraries are missing:$libraries"
fi
