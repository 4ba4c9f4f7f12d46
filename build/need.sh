# Sourced by ./play and ./test: need PACKAGE... installs what a fresh Debian machine lacks.
need() {
    local missing=() package present
    present=$'\n'$(dpkg-query -W -f='${Package} ${Status}\n' "$@" 2>/dev/null || true)
    for package in "$@"; do
        [[ $present == *$'\n'"$package install ok installed"* ]] || missing+=("$package")
    done
    [ ${#missing[@]} -eq 0 ] && return
    command -v dpkg-query >/dev/null || { echo "Not a Debian machine: please see that these are installed: ${missing[*]}" >&2; return; }

    local root=()
    if [ "$(id -u)" -ne 0 ]; then
        command -v sudo >/dev/null && sudo -n true 2>/dev/null && root=(sudo) || {
            echo "Please install these packages first: sudo apt-get install ${missing[*]}" >&2
            exit 1
        }
    fi
    echo "Installing ${missing[*]} ..." >&2
    "${root[@]}" apt-get update -qq && "${root[@]}" env DEBIAN_FRONTEND=noninteractive \
        apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null || {
        echo "Could not install ${missing[*]}." >&2
        exit 1
    }
}

command -v dotnet >/dev/null || { echo "Morvane needs the .NET 10 SDK." >&2; exit 1; }
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1
window_packages=(libgl1 libgl1-mesa-dri libx11-6 libxrandr2 libxi6 libxcursor1 libxinerama1 libssl3)
