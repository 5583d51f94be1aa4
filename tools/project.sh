# What the scripts in the project's root share. Sourced, it installs missing packages; a second time that takes no time.

root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)

packages=(
    clang-19 clang-format-19 clang-tidy-19 lld-19 libclang-rt-19-dev llvm-19 # compiler, linker, sanitizers
    cmake ninja-build ccache pkgconf git ca-certificates dpkg-dev file
    libbullet-dev libsdl2-dev libgles-dev libfreetype-dev libharfbuzz-dev libcurl4-openssl-dev libssl-dev
    nlohmann-json3-dev
    libpng-dev libturbojpeg0-dev libsndfile1-dev libicu-dev libfmt-dev libgtest-dev libgmock-dev libbenchmark-dev
    libdw-dev libelf-dev # names and lines in call stacks
    libcpp-httplib-dev libsqlite3-dev # the service to develop against
    libegl1 libgl1-mesa-dri # OpenGL ES, also without a graphics card
    fonts-quicksand fonts-dejavu-core fonts-motoya-l-maruberi # letters, and those that the first lacks
    xvfb # a display for the checks to open windows on
)

install_packages() {
    if ! command -v dpkg-query >/dev/null; then
        echo "This project sets itself up on Debian and its relatives only. Elsewhere, install: ${packages[*]}" >&2
        return 1
    fi
    local missing
    missing=$(comm -23 <(printf '%s\n' "${packages[@]}" | sort) \
        <(dpkg-query -W -f '${db:Status-Status} ${Package}\n' "${packages[@]}" 2>/dev/null |
            sed -n 's/^installed //p' | sort -u))
    [ -n "$missing" ] || return 0

    local as_root=()
    if [ "$(id -u)" != 0 ]; then
        if ! command -v sudo >/dev/null; then
            echo "Packages are missing, and without sudo only root can install them:" $missing >&2
            return 1
        fi
        as_root=(sudo)
    fi
    echo "Installing packages:" $missing >&2
    local apt=("${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get -qq -o DPkg::Lock::Timeout=300)
    "${apt[@]}" update >&2
    "${apt[@]}" install -y --no-install-recommends $missing </dev/null >&2
}

# Says nothing of a build with nothing to do, and on a terminal keeps its progress to one line.
show_build() {
    local line wipe=
    while IFS= read -r line; do
        case $line in
        *'Re-checking globbed directories...' | 'ninja: no work to do.' | '-- GLOB mismatch!') ;;
        \[*/*\]*)
            if [ -t 1 ]; then printf '%s%.79s' "$wipe" "$line" && wipe=$'\r\e[K'; else echo "$line"; fi
            ;;
        *) printf '%s%s\n' "$wipe" "$line" ;;
        esac
    done
    printf %s "$wipe"
}

# build PRESET TARGET...
build() {
    local preset=$1 folder=$root/build/$1
    shift
    # Ninja itself sees changes of CMakeLists.txt and new sources.
    if [ ! -e "$folder/build.ninja" ] || [ "$root/CMakePresets.json" -nt "$folder/build.ninja" ]; then
        (cd "$root" && cmake --preset "$preset") >&2
    fi
    cmake --build "$folder" --target "$@" | show_build >&2
}

install_packages
