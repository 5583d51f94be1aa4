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

# lock FOLDER DOING: waits until no other script holds this lock, and keeps others out until `unlock` or the script's
# end. The lock is the folder itself, so nothing stays behind that somebody would have to clear away. DOING tells
# whoever waits what the other one is at.
lock() {
    exec 9<"$1"
    if ! flock --nonblock 9; then
        echo "Another script is $2. Waiting for it." >&2
        flock 9
    fi
}

unlock() {
    exec 9<&-
}

missing_packages() {
    comm -23 <(printf '%s\n' "${packages[@]}" | sort) \
        <(dpkg-query -W -f '${db:Status-Status} ${Package}\n' "${packages[@]}" 2>/dev/null |
            sed -n 's/^installed //p' | sort -u)
}

install_packages() {
    if ! command -v dpkg-query >/dev/null; then
        echo "This project sets itself up on Debian and its relatives only. Elsewhere, install: ${packages[*]}" >&2
        return 1
    fi
    [ -n "$(missing_packages)" ] || return 0
    lock /var/lib/dpkg "installing packages"
    local missing
    missing=$(missing_packages)
    if [ -n "$missing" ]; then install_with_apt $missing; fi
    unlock
}

install_with_apt() {
    local as_root=()
    if [ "$(id -u)" != 0 ]; then
        if ! command -v sudo >/dev/null; then
            echo "Packages are missing, and without sudo only root can install them: $*" >&2
            return 1
        fi
        as_root=(sudo)
    fi
    echo "Installing packages: $*" >&2
    local apt=("${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get -qq -o DPkg::Lock::Timeout=300)
    "${apt[@]}" update >&2
    "${apt[@]}" install -y --no-install-recommends "$@" </dev/null >&2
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

# enter PRESET: waits until no other script builds in build/PRESET, and keeps others out until `unlock`.
enter() {
    local folder=$root/build/$1
    until [ "$folder" -ef /proc/self/fd/9 ]; do # Somebody may delete the folder while others wait for it.
        mkdir -p "$folder"
        lock "$folder" "building in build/$1"
    done
}

# Whether a build's folder was configured somewhere else, and came here with a copied or moved clone.
is_from_elsewhere() {
    [ -e "$1/CMakeCache.txt" ] &&
        ! [ "$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$1/CMakeCache.txt")" -ef "$root" ]
}

# configure PRESET [OPTION...], between `enter` and `unlock`.
configure() {
    local folder=$root/build/$1
    if is_from_elsewhere "$folder"; then
        echo "build/$1 comes from another folder, whose files it would use. Building it anew." >&2
        # The cache goes last, so that a script that was interrupted here is followed by one that does it again.
        find "$folder/" -mindepth 1 -maxdepth 1 ! -name CMakeCache.txt -exec rm -rf {} +
        rm "$folder/CMakeCache.txt"
    fi
    (cd "$root" && cmake --preset "$@") >&2
}

# make_targets PRESET TARGET..., between `enter` and `unlock`.
make_targets() {
    local folder=$root/build/$1
    # Ninja itself sees changes of CMakeLists.txt and new sources.
    if [ ! -e "$folder/build.ninja" ] || [ "$root/CMakePresets.json" -nt "$folder/build.ninja" ] ||
        is_from_elsewhere "$folder"; then
        configure "$1"
    fi
    cmake --build "$folder" --target "${@:2}" | show_build >&2
}

# build PRESET TARGET...
build() {
    enter "$1"
    make_targets "$@"
    unlock
}

install_packages
