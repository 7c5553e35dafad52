#!/usr/bin/env bash
# ./league runs this: the league's web service and a race host, from the folder of programs that comes first, until it
# is stopped. Whichever of them ends, or lives but answers nobody, starts again and goes on where it was.
set -uo pipefail
programs=$1
shift

shared=()  # options that the race host must know too
file=${XDG_DATA_HOME:-$HOME/.local/share}/dossard/league.json
for ((i = 1; i <= $#; i++)); do
    next=$((i + 1))
    case ${!i} in
        --clock | --players) shared+=("${!i}" "${!next}") ;;
        --clock=* | --players=*) shared+=("${!i}") ;;
        --file) file=${!next} ;;
        --file=*) file=${!i#*=} ;;
    esac
done
log=${file%.json}-races.log
port_of_races=${file%.json}-races.port
mkdir -p "$(dirname "$file")" || exit 1

# A line as in the programs' logs
say() { printf '%(%F %T)T %s\n' -1 "$*" >&2; }

# Whether a program answers at this port of this machine. The league hangs up on what isn't encrypted, and that will do.
answers() {
    timeout 10 bash -c 'trap "" PIPE; exec 3<>/dev/tcp/127.0.0.1/$0; printf "Hello?\r\n\r\n" >&3; cat <&3; exit 0' "$1"
}
# Ends the program $1 if it answers nobody at the port that the command $2 tells, three times in turn.
watch() {
    local misses=0 port
    while sleep 5 && kill -0 "$1"; do
        port=$($2)
        if [ -z "$port" ] || answers "$port"; then
            misses=0
        elif ((++misses == 3)); then
            kill -KILL "$1"
        fi
    done >/dev/null 2>&1
}
service_port() { sed -n 's/.*"host": *".*:\([0-9]*\)".*/\1/p' "$file"; }
races_port() { cat "$port_of_races"; }

start_service() {
    "$programs/league_service" --file "$file" "$@" &
    service=$!
    disown  # or the shell would have its own words when it ends
    watch $service service_port &
}
start_host() {
    rm -f "$port_of_races"  # until it lets players in
    "$programs/race_host" "$file" --port-file "$port_of_races" "${shared[@]}" 2>>"$log" &
    host=$!
    disown
    watch $host races_port &
}

# A program that stands still hears nothing until it goes on.
trap 'for signal in TERM CONT; do kill -$signal ${service:-} ${host:-} $(jobs -p); done 2>/dev/null' EXIT
trap exit INT TERM HUP

rm -f "$file.started"
touch "$file.started"
start_service "$@"
until [ "$file" -nt "$file.started" ]; do
    kill -0 $service 2>/dev/null || exit 1
    sleep 0.1
done
rm -f "$file.started"

echo "Start the game with ./play: on this machine it finds the league by itself."
echo "To let others in, start it with --address and this machine's name, open the ports of the service and of"
echo "races to them, and give them a copy of $file for the same place on theirs."
echo "No address can take the league from the others. Where a school or a club shares one, raise the limits:"
echo "./league --help"
echo "The races' log is $log."
: >"$log"
start_host
told_port=
told_why=
while sleep 1; do
    if ! kill -0 $service 2>/dev/null; then
        say "The service has ended and starts again."
        start_service "$@"
    fi
    if ! kill -0 $host 2>/dev/null; then
        why=$(tail -n 1 "$log" | cut -c 21-)  # without its time
        [ "$why" = "$told_why" ] || say "The race host has ended and starts again. Its last words: $why"
        told_why=$why
        start_host
    fi
    port=$(races_port 2>/dev/null)
    if [ -n "$port" ] && [ "$port" != "$told_port" ]; then
        say "Races are ridden at port $port."
        told_port=$port
    fi
done
