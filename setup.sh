# shellcheck shell=bash
# What the game needs of the machine; play and test source this. What is missing gets installed where that is allowed.

# file the system must know : package that brings it, older or newer names after a bar
game_libraries=(
  libGL.so.1:libgl1 libX11.so.6:libx11-6 libXext.so.6:libxext6 libXfixes.so.3:libxfixes3 libXrandr.so.2:libxrandr2
  'libasound.so.2:libasound2t64|libasound2'
  libfontconfig.so.1:libfontconfig1 libfreetype.so.6:libfreetype6 'libicuuc.so:libicu72|libicu74|libicu76|libicu-dev'
)

say() { printf '%s\n' "$*" >&2; }

fail() {
  say "$*"
  exit 1
}

need_libraries() {
  local known entry missing=()
  known=$(PATH=$PATH:/usr/sbin:/sbin ldconfig -p 2>/dev/null) || return 0
  for entry in "${game_libraries[@]}" "$@"; do
    [[ $known == *"${entry%%:*}"* ]] || missing+=("${entry#*:}")
  done
  install_packages "${missing[@]}"
}

need_sdk() {
  has_sdk && return
  PATH=${HOME:-}/.dotnet:$PATH
  has_sdk && return
  install_packages dotnet-sdk-10.0 2>/dev/null || true
  has_sdk || fail 'Please install the .NET 10 SDK first: https://dotnet.microsoft.com/download tells how.'
}

has_sdk() { dotnet --list-sdks 2>/dev/null | grep -q '^10\.'; }

# .NET watches a program to make it faster later on. A compiler has ended by then, and needs half as much of the processor without.
compile() { DOTNET_TieredPGO=0 dotnet "$@"; }

# Tells only what went wrong.
build_quietly() {
  local report
  report=$(compile build "$@" --nologo --verbosity quiet 2>&1) && return
  say "$report"
  return 1
}

# Takes the name of a program's folder in src.
publish() { compile publish "$root/src/$1" --configuration Release --nologo --verbosity quiet "${@:2}"; }

# Gives the programs started from now on a screen of their own that nobody sees, drawn by Mesa without a graphics card.
use_virtual_screen() {
  local packages=()
  command -v Xvfb >/dev/null || packages+=(xvfb)
  command -v fc-list >/dev/null || packages+=(fontconfig)
  has_letter 0628 || packages+=(fonts-dejavu-core)
  # Fonts made for Chinese may have the first Korean syllable, and no other.
  has_letter d55c || packages+=(fonts-noto-cjk)
  install_packages "${packages[@]}" || command -v Xvfb >/dev/null || exit 1
  need_libraries libGLX_mesa.so.0:libglx-mesa0 || exit 1

  exec {screen_number}< <(exec Xvfb -displayfd 1 -screen 0 3840x2160x24 -nolisten tcp 2>/dev/null)
  screen_processes+=($!)
  trap 'kill "${screen_processes[@]}" 2>/dev/null' EXIT
  read -r DISPLAY <&"$screen_number" || fail 'The virtual screen (Xvfb) does not start.'
  unset WAYLAND_DISPLAY
  export DISPLAY=:$DISPLAY XDG_SESSION_TYPE=x11 LIBGL_ALWAYS_SOFTWARE=1
}

has_letter() { fc-list ":charset=$1" 2>/dev/null | grep -q .; }

# Takes package names; "a|b" means the first one that this system's release has.
install_packages() {
  (($#)) || return 0
  local as_root=() names=() entry
  if ((EUID)); then as_root=(sudo -n); fi
  if command -v apt-get >/dev/null && "${as_root[@]}" true 2>/dev/null; then
    "${as_root[@]}" apt-get update -qq >&2 || true
    for entry; do names+=("$(released_name "$entry")"); done
    say "Installing ${names[*]} ..."
    "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends \
      -o DPkg::Lock::Timeout=300 "${names[@]}" >/dev/null && return
  fi
  names=()
  for entry; do names+=("$(released_name "$entry")"); done
  say "Please install these packages first (named as in Debian): ${names[*]}"
  return 1
}

released_name() {
  local name
  for name in ${1//|/ }; do
    if apt-cache show "$name" >/dev/null 2>&1; then break; fi
  done
  printf '%s' "$name"
}
