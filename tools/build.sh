# Sourced by ./play: builds the game. Each build gets a folder of its own, so that a game that is running keeps its files.

# Name, size and time of every file that the game is made of: they also tell when the clock was wrong or a file is gone.
# In the order of the folders, which stays as long as the files do. Only for a subshell, which it ends.
sources() { exec find src content tools ./*.props ./*.targets global.json -type f -printf '%p %s %T@\n'; }

is_built() { sources | cmp -s - artifacts/play/made-from && is_whole; }

# The game deletes the mark once it runs. Where it is still there, the last start did not get so far: are the game's files damaged?
is_whole() {
  [ ! -e artifacts/play/starting ] || (cd artifacts/play && md5sum --check --status made-of 2>/dev/null) || {
    say "The game's files are damaged."
    rm -f artifacts/play/made-from
    return 1
  }
}

build() {
  if ! mkdir -p artifacts 2>/dev/null || [ ! -w artifacts ]; then
    [ -x artifacts/play/zuna ] || { say "The game cannot be built, because $PWD cannot be written to."; exit 1; }
    say "The game was changed, but $PWD/artifacts cannot be written to: this is the version from before."
    return
  fi
  exec 9>artifacts/play.lock
  flock -n 9 || { say "Another start is building the game; waiting for it ..."; flock 9; }
  if ! is_built; then publish; fi
  exec 9>&-
}

publish() {
  need_libraries
  need_dotnet
  say "Building the game (only after changes) ..."
  local log=artifacts/play.log made_from next old
  # A build that was cut off leaves halves of files, which the next one would take for whole ones.
  [ ! -e artifacts/unfinished ] || rm -rf artifacts/obj artifacts/bin artifacts/content
  touch artifacts/unfinished
  made_from=$(sources)
  next=$(mktemp -d artifacts/play-XXXXXX)
  chmod 755 "$next"
  if ! dotnet publish src/Game -c Release -r "linux-$(uname -m | sed 's/x86_64/x64/; s/aarch64/arm64/')" \
      -p:PublishReadyToRun=true -o "$next" >"$log" 2>&1 9>&-; then
    # That the builder of the content ended with an error too says nothing more.
    grep -E ': error |denied|[Nn]o space' "$log" | grep -v MSB3073 | sed 's/ \[[^]]*proj\]$//' | sort -u | head -20 >&2
    say "The build failed; $PWD/$log tells more."
    # A mistake in the code or the content leaves everything else whole.
    if grep -q 'error CS\| : error : ' "$log"; then rm -f artifacts/unfinished; fi
    exit 1
  fi
  (cd "$next" && find . -type f -exec md5sum {} + >../made-of && mv ../made-of .)
  echo "$made_from" >"$next/made-from"
  [ -L artifacts/play ] || rm -rf artifacts/play
  ln -sfn "${next##*/}" artifacts/play
  rm -f artifacts/unfinished
  for old in artifacts/play-*; do
    [ "$old" = "$next" ] || ls -l /proc/[0-9]*/exe 2>/dev/null | grep -q "$PWD/$old/" || rm -rf "$old"
  done
}
