# The stories of the five: a scene before the first battle of each episode, and one after its last.

story Chara_1001_01_01_00_00  主役の登場
summary アカネは、主役らしい登場のしかたをさがす。

@scene 草原
@music 20
@enter アカネ left
@enter アオイ right
アカネ (smile): 主役の登場って、高いところからだよね！
アオイ (worried): その木は、あなたがおととい落ちた木です。
アカネ (angry): きょうは着地まで練習するもん！

story Chara_1001_01_03_01_00  主役の登場
summary アカネは、主役らしい登場のしかたをさがす。

@scene 草原
@music 22
@enter アカネ left
@enter アオイ right
アカネ (dizzy): けっきょく、転がって登場しちゃった。
アオイ (smile): ですが、全員があなたを見ました。
アカネ (shy): ……それって、主役ってことでいい？

story Chara_1001_02_01_00_00  うれし泣きの練習
summary アカネは、泣く演技ができずになやむ。

@scene 映写室
@music 20
@enter アカネ left
@enter ゲンゾウ right
アカネ (worried): 泣く場面なのに、舞台がうれしくて笑っちゃうの。
ゲンゾウ (calm): 悲しいことを思い出すのが、定石じゃが。
アカネ (angry): よし、こわい目にあってくる！

story Chara_1001_02_03_01_00  うれし泣きの練習
summary アカネは、泣く演技ができずになやむ。

@scene 映写室
@music 22
@enter アカネ left
@enter ゲンゾウ right
アカネ (cry): こわくなかったけど、みんなが助けに来てくれて……。
ゲンゾウ (smile): ほれ、泣けとる。
アカネ (smile): うれしいときのを、使えばいいんだ！

story Chara_1001_03_01_00_00  わたしの台本
summary アカネは、自分のための台本をはじめて手にする。

@scene 劇場
@music 20
@enter アカネ left
@enter ネネ right
アカネ (worried): この台本、表紙にわたしの名前がある。代役じゃなくて。
ネネ (smile): ネネが書いたの。字、まちがってるかも。
アカネ (wow): 風で飛んでった！待って、わたしの一ページ目！

story Chara_1001_03_03_01_00  わたしの台本
summary アカネは、自分のための台本をはじめて手にする。

@scene 劇場
@music 22
@enter アカネ left
@enter ネネ right
アカネ (calm): 最後のページ、白紙だったよ？
ネネ: アカネちゃんは、台本にないことを言うから。
アカネ (smile): じゃあ毎晩、ちがう「おしまい」を言うね！

story Chara_1002_01_01_00_00  騎士の休日
summary アオイは、休日のすごし方がわからない。

@scene 楽屋
@music 20
@enter アオイ left
@enter ミドリ right
アオイ (worried): 休日の予定表を作りました。六時、休む。七時、よく休む。
ミドリ (wow): それ、ぜったい休めないやつ！
アオイ (calm): では手はじめに、休息のじゃま者を片づけます。

story Chara_1002_01_03_01_00  騎士の休日
summary アオイは、休日のすごし方がわからない。

@scene 楽屋
@music 22
@enter アオイ left
@enter ミドリ right
アオイ (sad): 結局、一日じゅう働いてしまいました。
ミドリ (wink): でも、鼻歌うたってたよ。
アオイ (shy): ……記録から、消してください。

story Chara_1002_02_01_00_00  目をつぶる理由
summary アオイには、だれにも言えない苦手なものがある。

@scene 夜の森
@music 20
@enter アオイ left
@enter コハク right
コハク: 幕を下ろすとき、いつも目をつぶるのね。
アオイ (shy): ……暗いのが、苦手なのです。騎士なのに。
アオイ (angry): 今夜、克服します。手は、つながなくて結構です。

story Chara_1002_02_03_01_00  目をつぶる理由
summary アオイには、だれにも言えない苦手なものがある。

@scene 夜の森
@music 22
@enter アオイ left
@enter コハク right
アオイ (calm): まだ、こわいままです。
コハク (smile): こわい人が下ろす幕だから、やさしいのよ。
アオイ (shy): ……帰り道だけ、手をお借りします。

story Chara_1002_03_01_00_00  塔の上の姫
summary いつも守る側のアオイが、お姫さまの役をもらう。

@scene 劇場
@music 20
@enter アオイ left
@enter アカネ right
アオイ (wow): 私が、姫？助けを待つだけの役ですか。
アカネ (smile): そう！ぜったい自分で塔をこわさないでね。
アオイ (worried): ……努力します。

story Chara_1002_03_03_01_00  塔の上の姫
summary いつも守る側のアオイが、お姫さまの役をもらう。

@scene 劇場
@music 22
@enter アオイ left
@enter アカネ right
アオイ (calm): 待つというのは、信じるということなのですね。
アカネ (dizzy): 塔、半分こわれてたけどね。
アオイ (smile): つぎは、最後まで待ちます。来てくれると、知りましたから。

story Chara_1003_01_01_00_00  木の役
summary ミドリは、動かない木の役をまかされる。

@scene 市場
@music 20
@enter ミドリ left
@enter スミレ right
ミドリ (cry): 木の役だって！十分も動いちゃだめだって！
スミレ (calm): 最高の役じゃないか。かわってほしいよ。
ミドリ (angry): 先に、一生ぶん走ってくる！

story Chara_1003_01_03_01_00  木の役
summary ミドリは、動かない木の役をまかされる。

@scene 市場
@music 22
@enter ミドリ left
@enter スミレ right
ミドリ (wow): 止まってたら、お客さんの顔が見えた。
スミレ (smile): どうだった？
ミドリ (shy): あたしの作った葉っぱ、見てくれてた。

story Chara_1003_02_01_00_00  写らない役者
summary 速すぎるミドリは、フィルムに写っていなかった。

@scene 映写室
@music 20
@enter ミドリ left
@enter ゲンゾウ right
ミドリ (sad): どのコマにも、あたし、緑の線しか写ってない。
ゲンゾウ: 一秒に二十四回しか、写せんからのう。
ミドリ (angry): じゃあ、二十四回止まる特訓をする！

story Chara_1003_02_03_01_00  写らない役者
summary 速すぎるミドリは、フィルムに写っていなかった。

@scene 映写室
@music 22
@enter ミドリ left
@enter ゲンゾウ right
ゲンゾウ (smile): 見なされ。みんなの小道具が、必要なときに手にある。
ゲンゾウ (calm): 写っとらんコマにこそ、おまえさんがおるんじゃ。
ミドリ (cry): ……おやつ、半分あげる。

story Chara_1003_03_01_00_00  おやつ袋のひみつ
summary ミドリのおやつ袋には、ひみつがある。

@scene 草原
@music 20
@enter ミドリ left
@enter ネネ right
ネネ: おやつ、いつも配ってばかりだね。自分のは？
ミドリ (wink): 袖で、おなかが鳴る子がいるからね。
ミドリ (wow): あっ、袋がない！台本も入ってたのに！

story Chara_1003_03_03_01_00  おやつ袋のひみつ
summary ミドリのおやつ袋には、ひみつがある。

@scene 草原
@music 22
@enter ミドリ left
@enter ネネ right
ネネ (smile): はい。みんなから、一個ずつ。
ミドリ (wow): あたしに？こんなに？
ミドリ (smile): もったいないから、ゆっくり食べる。はじめて、ゆっくり！

story Chara_1004_01_01_00_00  光のまんなか
summary 照らす側のコハクが、舞台のまんなかに立つ。

@scene 劇場
@music 20
@enter コハク left
@enter アカネ right
コハク (worried): わたしが出るの？だれが照らすの？
アカネ (smile): わたしがやる！まかせて！
コハク (calm): ……日焼け止めを、ぬっておくわ。

story Chara_1004_01_03_01_00  光のまんなか
summary 照らす側のコハクが、舞台のまんなかに立つ。

@scene 劇場
@music 22
@enter コハク left
@enter アカネ right
コハク (shy): 光の中って、あたたかいのね。
アカネ (sad): ごめんね、半分くらい、かべを照らしてた。
コハク (smile): さがしてくれてるのが、うれしかったの。

story Chara_1004_02_01_00_00  影さんと影絵
summary 夜ごと、コハクの灯りを遠くから見る者がいる。

@scene 夜の森
@music 20
@enter コハク left
@enter 影法師 right
コハク: そこの影さん。もっと近くへいらっしゃい。
影法師 (sad): 近づいたら、消えちゃうもの。
コハク (calm): なら、消えない灯りを練習するわ。

story Chara_1004_02_03_01_00  影さんと影絵
summary 夜ごと、コハクの灯りを遠くから見る者がいる。

@scene 夜の森
@music 22
@enter コハク left
@enter 影法師 right
コハク (smile): 弱い灯りなら、影は大きくなるのよ。
影法師 (wow): ほんとだ。森いっぱい！
コハク (wink): 今夜の演目は、影絵にしましょう。

story Chara_1004_03_01_00_00  おやすみを言われる日
summary コハクの杖の火が、つかなくなる。

@scene 灯台
@music 20
@enter コハク left
@enter スミレ right
コハク (sad): 火がつかないの。照らせないわたしに、役はあるかしら。
スミレ: アンタ、最後に寝たのはいつだい。
コハク (worried): 百日くらい前……。でも、台本をさがさなくちゃ。

story Chara_1004_03_03_01_00  おやすみを言われる日
summary コハクの杖の火が、つかなくなる。

@scene 灯台
@music 22
@enter コハク left
@enter スミレ right
スミレ (calm): 灯りの番なら、代わってやる。アンタが寝ても、だれも迷わないよ。
コハク (calm): ……おやすみを言われる側は、ひさしぶり。
スミレ (smile): 寝方なら、アタシが一流だ。教えてやるよ。

story Chara_1005_01_01_00_00  やさしい悪役さんへ
summary 悪役のスミレに、ファンレターが届く。

@scene 市場
@music 20
@enter スミレ left
@enter ネネ right
スミレ (worried): 「やさしい悪役さんへ」？営業妨害だね。
ネネ (smile): だって、さらうとき、頭をぶつけないようにしてるもん。
スミレ (angry): 見てな。きょうこそ、泣くほどこわくやってやる。

story Chara_1005_01_03_01_00  やさしい悪役さんへ
summary 悪役のスミレに、ファンレターが届く。

@scene 市場
@music 22
@enter スミレ left
@enter ネネ right
ネネ (sad): こわかった……。
スミレ (wow): えっ。ちょ、悪かったよ。あめ、いるかい。
ネネ (smile): うそ泣きでした。

story Chara_1005_02_01_00_00  夜の散歩道
summary スミレが昼に眠るのには、わけがあった。

@scene 劇場
@music 20
@enter スミレ left
@enter アオイ right
アオイ (angry): また朝げいこに遅刻です。夜、何をしているのですか。
スミレ (calm): 夜遊びさ。ついて来ても、つまらないよ。
アオイ: では、つまらないかどうか、見届けます。

story Chara_1005_02_03_01_00  夜の散歩道
summary スミレが昼に眠るのには、わけがあった。

@scene 劇場
@music 22
@enter スミレ left
@enter アオイ right
アオイ (sad): 毎晩、皆の寝ている劇場を、見回っていたのですね。
スミレ (shy): 散歩の道が、たまたま同じなだけさ。
アオイ (smile): では明日から、私もたまたま、半分歩きます。

story Chara_1005_03_01_00_00  勝つ役
summary スミレは、はじめて勝つ役をもらう。

@scene 闇の劇場
@music 20
@enter スミレ left
@enter アカネ right
スミレ (worried): 最後に勝つ役？たおれ方しか、知らないよ。
アカネ (smile): いつもいちばんかっこよく/負けてくれるから、お返し！
スミレ (calm): ……勝ったあとって、どんな顔すればいいんだい。

story Chara_1005_03_03_01_00  勝つ役
summary スミレは、はじめて勝つ役をもらう。

@scene 闇の劇場
@music 22
@enter スミレ left
@enter アカネ right
スミレ (shy): 立ったまま幕が下りるの、落ちつかないね。
アカネ (wink): いい顔してたよ。
スミレ (smile): 一度で十分。アンタを光らせるほうが、性に合ってる。
